using System.Text.Json;

namespace vrk.platform;

/// <summary>Writes and reads what is exchanged with the account service.</summary>
public static class JsonHelper
{
    public static string Serialize(object? value) => JSON.ToJSON(value);

    /// <summary>Null for the JSON value null.</summary>
    /// <exception cref="JsonException">The text is malformed.</exception>
    public static T? Deserialize<T>(string text) =>
        JSON.TryDeserialize(text, out T? value) ? value : throw new JsonException("The account service's answer is malformed.");
}
