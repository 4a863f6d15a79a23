using System.Text.Json;

namespace vrk.core.match;

/// <summary>Reads prompts that are given by their text's key alone.</summary>
public sealed class TargetPromptAnalyzer() : VrkTypeAnalyzer(typeof(TargetPrompt))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        var isKey = tokens.TokenType is JsonTokenType.String or JsonTokenType.Null;
        result = isKey ? new TargetPrompt { ID = tokens.GetString() } : null;
        return isKey;
    }
}
