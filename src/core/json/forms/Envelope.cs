using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>What messages travel in: <c>{"name": "TheirClass", "value": {…}}</c>.</summary>
internal static class Envelope
{
    private static readonly JsonEncodedText name = JsonEncodedText.Encode("name");
    private static readonly JsonEncodedText value = JsonEncodedText.Encode("value");

    /// <summary>
    /// Reads an object as a message if it is the envelope of one that the target can hold. The tokens stand on the object's
    /// first property, and are left there if it is none.
    /// </summary>
    /// <param name="message">Null if the envelope is empty.</param>
    public static bool TryRead(ref Utf8JsonReader tokens, Type target, out object? message)
    {
        message = null;

        if (!isNamed(ref tokens, name))
        {
            return false;
        }

        var ahead = tokens;
        ahead.Read();

        if (!VrkModelAnalyzer.TryFindMessage(ref ahead, out var type) || !target.IsAssignableFrom(type))
        {
            return false;
        }

        ahead.Read();

        if (!isNamed(ref ahead, value))
        {
            return false;
        }

        ahead.Read();

        try
        {
            message = JsonForms.Of(type).ReadObject(ref ahead);
        }
        catch (Exception failure) when (failure is not JsonException)
        {
            // Only that says where the fault is. What other exceptions say may repeat a value.
            throw new VrkModelAnalysisException(type, failure is VrkModelAnalysisException ? failure.Message : failure.GetType().Name);
        }

        ahead.Read();
        SkipToEnd(ref ahead);
        tokens = ahead;
        return true;
    }

    /// <summary>Writes the envelope up to its value. The caller writes that, and the object's end.</summary>
    public static void Begin(Utf8JsonWriter tokens, JsonEncodedText messageName)
    {
        tokens.WriteStartObject();
        tokens.WriteString(name, messageName);
        tokens.WritePropertyName(value);
    }

    /// <summary>Passes over the properties that are left in an object.</summary>
    public static void SkipToEnd(ref Utf8JsonReader tokens)
    {
        while (tokens.TokenType != JsonTokenType.EndObject)
        {
            tokens.Skip();
            tokens.Read();
        }
    }

    private static bool isNamed(ref Utf8JsonReader tokens, JsonEncodedText property) =>
        tokens.TokenType == JsonTokenType.PropertyName && tokens.ValueTextEquals(property.EncodedUtf8Bytes);
}
