using System.Text.Json;
using System.Text.Json.Nodes;

namespace vantrel.server.wire;

/// <summary>
/// Every message travels as its name, then its value. A message without members has an empty object as its value: the
/// client would take null for no message at all.
/// </summary>
internal sealed record Envelope(string Name, object Value)
{
    /// <summary>Messages are named like their classes.</summary>
    public static Envelope Of(object message) => message as Envelope ?? new(message.GetType().Name, message);

    /// <summary>A message that no class has.</summary>
    /// <param name="name">The client's name for it.</param>
    /// <param name="value">Its members as JSON.</param>
    /// <exception cref="FormatException">It isn't JSON.</exception>
    public static Envelope Parse(string name, string value)
    {
        try
        {
            return new(name, JsonNode.Parse(value) ?? new JsonObject());
        }
        catch (JsonException wrong)
        {
            throw new FormatException($"That is no JSON: {wrong.Message}", wrong);
        }
    }

    /// <summary>The name, and the part of the body that holds the value.</summary>
    public static (string Name, ReadOnlyMemory<byte> Value) Open(ReadOnlyMemory<byte> body)
    {
        try
        {
            var reader = new Utf8JsonReader(body.Span);

            if (next(ref reader) == JsonTokenType.StartObject && key(ref reader, "name") && next(ref reader) == JsonTokenType.String)
            {
                var name = reader.GetString()!;

                if (key(ref reader, "value"))
                {
                    reader.Read();
                    var start = (int)reader.TokenStartIndex;
                    reader.Skip();
                    var value = body[start..(int)reader.BytesConsumed];

                    if (next(ref reader) == JsonTokenType.EndObject && !reader.Read())
                    {
                        return (name, value);
                    }
                }
            }
        }
        catch (Exception wrong) when (wrong is JsonException or InvalidOperationException)
        {
            throw new NonsenseException($"A message is not JSON: {wrong.Message}", wrong);
        }

        throw new NonsenseException("A message must have the members \"name\" and \"value\", in this order, and no others.");

        static JsonTokenType next(ref Utf8JsonReader reader) => reader.Read() ? reader.TokenType : JsonTokenType.None;

        static bool key(ref Utf8JsonReader reader, string name) =>
            next(ref reader) == JsonTokenType.PropertyName && reader.ValueTextEquals(name);
    }
}
