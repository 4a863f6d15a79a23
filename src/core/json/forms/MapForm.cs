/*
 * Reads each property as a pair, the name through the form of the key and the rest through that of
 * the value, and writes pairs the same way. The key's form must override ReadKey, or the first
 * property throws.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>Dictionaries: an object whose properties are the keys. A value that this client doesn't know has none, as in lists.</summary>
internal sealed class MapForm<TMap, TKey, TValue> : JsonForm<TMap>
    where TKey : notnull
{
    /// <summary>A key that comes twice counts once, except where values are optional: there it is an error.</summary>
    private static readonly bool refusesRepeatedKeys = Nullable.GetUnderlyingType(typeof(TValue)) is not null;

    private readonly JsonForm<TKey> keys = JsonForms.Of<TKey>();
    private readonly JsonForm<TValue> values = JsonForms.Of<TValue>();

    protected override TMap ReadValue(ref Utf8JsonReader tokens)
    {
        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            throw new VrkModelAnalysisException(typeof(TMap), $"Expected object start ({tokens.TokenType})");
        }

        // Interfaces that Dictionary implements get one. Another TMap needs a constructor without
        // parameters, and must implement IDictionary.
        var map = typeof(TMap).IsAssignableFrom(typeof(Dictionary<TKey, TValue>))
            ? new Dictionary<TKey, TValue?>()
            : (IDictionary<TKey, TValue?>)Activator.CreateInstance<TMap>()!;

        while (tokens.Read() && tokens.TokenType != JsonTokenType.EndObject)
        {
            var key = keys.ReadKey(ref tokens);
            tokens.Read();
            // Tells a null that was sent, which is kept, from an unknown object that was read as
            // null, whose key is dropped.
            var isNull = tokens.TokenType == JsonTokenType.Null;
            var value = values.Read(ref tokens);

            if (value is null && !isNull)
            {
                continue;
            }

            // In a Dictionary, {"a": 1, "a": 2} gives 2 for int values, while for int? the second
            // Add throws.
            if (refusesRepeatedKeys)
            {
                map.Add(key, value);
            }
            else
            {
                map[key] = value;
            }
        }

        return (TMap)map;
    }

    protected override void WriteValue(Utf8JsonWriter tokens, TMap value)
    {
        tokens.WriteStartObject();

        foreach (var (key, item) in (IEnumerable<KeyValuePair<TKey, TValue?>>)value!)
        {
            // Asked before the key is written, since a property name must be followed by a value.
            if (item is null || !values.Omits(item))
            {
                keys.WriteKey(tokens, key);
                values.Write(tokens, item);
            }
        }

        tokens.WriteEndObject();
    }
}
