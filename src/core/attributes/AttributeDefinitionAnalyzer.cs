using System.Text.Json;

namespace vrk.core.attributes;

/// <summary>Finds a definition by its key. An unknown key gives none.</summary>
public sealed class AttributeDefinitionAnalyzer() : VrkTypeAnalyzer(typeof(AttributeDefinition))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        var isKey = tokens.TokenType == JsonTokenType.Number;
        result = isKey ? AttributeDefinitions.Definitions[VrkModelAnalyzer.ConsumeValue<int>(ref tokens)] : null;
        return isKey;
    }
}
