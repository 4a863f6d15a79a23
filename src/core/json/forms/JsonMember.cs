using System.Reflection;
using System.Text;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>A property of a record that travels.</summary>
internal abstract class JsonMember<TRecord>(string name)
{
    private readonly byte[] plainName = Encoding.UTF8.GetBytes(name);

    public JsonEncodedText Name { get; } = JsonEncodedText.Encode(name);

    /// <summary>Makes the member from a property of the record or of one of its bases.</summary>
    public static JsonMember<TRecord> From(PropertyInfo property, string name) =>
        (JsonMember<TRecord>)Activator.CreateInstance(
            typeof(JsonMember<,>).MakeGenericType(typeof(TRecord), property.PropertyType), property, name)!;

    public bool IsNamed(ref Utf8JsonReader tokens) =>
        tokens.ValueIsEscaped ? tokens.ValueTextEquals(plainName) : tokens.ValueSpan.SequenceEqual(plainName);

    /// <summary>No value leaves the property as the record's constructor made it.</summary>
    public abstract void Read(ref Utf8JsonReader tokens, TRecord record);

    /// <returns>False if there is no value. Nothing was written then.</returns>
    public abstract bool Write(Utf8JsonWriter tokens, TRecord record);
}

internal sealed class JsonMember<TRecord, TValue>(PropertyInfo property, string name) : JsonMember<TRecord>(name)
{
    private readonly JsonForm<TValue> form = JsonForms.Of<TValue>();
    private readonly Func<TRecord, TValue?>? get = property.GetMethod?.CreateDelegate<Func<TRecord, TValue?>>();
    private readonly Action<TRecord, TValue?>? set = property.SetMethod?.CreateDelegate<Action<TRecord, TValue?>>();

    public override void Read(ref Utf8JsonReader tokens, TRecord record)
    {
        if (set is null)
        {
            tokens.Skip();
        }
        else if ((tokens.TokenType != JsonTokenType.Null || form.ReadsNull) && form.Read(ref tokens) is { } value)
        {
            set(record, value);
        }
    }

    public override bool Write(Utf8JsonWriter tokens, TRecord record)
    {
        if (get is null || get(record) is not { } value || form.Omits(value))
        {
            return false;
        }

        tokens.WritePropertyName(Name);
        form.Write(tokens, value);
        return true;
    }
}
