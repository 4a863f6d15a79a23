using System.Text.Json;

namespace vrk.core.localization;

/// <summary>Reads a text from its key, or from an object that holds the key under whatever name.</summary>
public sealed class LocalizableTextAnalyzer() : VrkTypeAnalyzer(typeof(LocalizableText))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType == JsonTokenType.String)
        {
            result = new LocalizableText(VrkModelAnalyzer.ConsumeValue<string>(ref tokens)!);
            return true;
        }

        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            return false;
        }

        while (tokens.Read() && tokens.TokenType == JsonTokenType.PropertyName)
        {
            tokens.Read();

            if (tokens.TokenType == JsonTokenType.String)
            {
                result = new LocalizableText(VrkModelAnalyzer.ConsumeValue<string>(ref tokens)!);
            }
            else
            {
                tokens.Skip();
            }
        }

        return true;
    }
}
