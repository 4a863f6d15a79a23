/*
 * Turns a JSON string straight into a text, and walks an object property by property, which gives
 * a text with variables if it brought both a key and a textVars object.
 */
using System.Text.Json;

namespace vrk.core.localization;

/// <summary>Reads a text from its key, or from an object that holds the key under whatever name, perhaps with variables.</summary>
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

        TextVariables? variables = null;

        while (tokens.Read() && tokens.TokenType == JsonTokenType.PropertyName)
        {
            var hasVariables = tokens.ValueTextEquals("textVars");
            tokens.Read();

            if (hasVariables && tokens.TokenType == JsonTokenType.StartObject)
            {
                variables = VrkModelAnalyzer.ConsumeValue<TextVariables>(ref tokens);
                variables?.SanitizeStringMap();
            }
            else if (tokens.TokenType == JsonTokenType.String)
            {
                // Any string property counts as the key, and a later one replaces an earlier:
                // {"a":"x","b":"y"} gives the key y.
                result = new LocalizableText(VrkModelAnalyzer.ConsumeValue<string>(ref tokens)!);
            }
            else
            {
                tokens.Skip();
            }
        }

        // Joined only after the loop, because the variables may stand before the key in the
        // object.
        if (variables is not null && result is LocalizableText text)
        {
            result = new LocalizableTextVariables(text.ID, variables);
        }

        // An object without a string property still counts as read, with null as its result, even
        // if it had variables.
        return true;
    }
}
