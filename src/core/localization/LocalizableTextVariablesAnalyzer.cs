/*
 * Builds a text with variables from a JSON string or object, and is strict about the object: a
 * token of another kind is declined with false, but an unknown property or a missing key throws.
 */
using System.Text.Json;

namespace vrk.core.localization;

/// <summary>Reads a text with variables from its key alone, or from an object with exactly the key and the variables.</summary>
public sealed class LocalizableTextVariablesAnalyzer() : VrkTypeAnalyzer(typeof(LocalizableTextVariables))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType == JsonTokenType.String)
        {
            result = new LocalizableTextVariables(VrkModelAnalyzer.ConsumeValue<string>(ref tokens)!);
            return true;
        }

        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            return false;
        }

        string? id = null;
        TextVariables? variables = null;

        while (tokens.Read() && tokens.TokenType == JsonTokenType.PropertyName)
        {
            var property = tokens.GetString();
            // Steps from the property's name to its value, which has to be the current token when
            // ConsumeValue is called.
            tokens.Read();

            switch (property)
            {
                case "id":
                    id = VrkModelAnalyzer.ConsumeValue<string>(ref tokens);
                    break;
                case "textVars":
                    variables = VrkModelAnalyzer.ConsumeValue<TextVariables>(ref tokens);
                    variables?.SanitizeStringMap();
                    break;
                default:
                    // Names are matched with their letter case, so "ID" ends up here too.
                    throw new InvalidOperationException($"Hit unknown property {property} while deserializing LocalizableTextVariables");
            }
        }

        // Only the key is required. {"id":"a"} gives a text whose variables are null and which
        // shows its plain wording, while {"textVars":{}} or a null id throws.
        result = id is null
            ? throw new InvalidOperationException("Failed to parse LocalizableTextVariables")
            : new LocalizableTextVariables(id, variables);
        return true;
    }
}
