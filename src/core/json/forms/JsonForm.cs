using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>How the values of one type look in JSON.</summary>
internal abstract class JsonForm
{
    public abstract object? ReadObject(ref Utf8JsonReader tokens);

    public abstract void WriteObject(Utf8JsonWriter tokens, object value);
}

/// <inheritdoc/>
internal abstract class JsonForm<T> : JsonForm
{
    /// <summary>Whether a null in JSON can mean something else than no value.</summary>
    public virtual bool ReadsNull => false;

    /// <summary>Reads one value. The tokens stand on its first one, and are left on its last one.</summary>
    public T? Read(ref Utf8JsonReader tokens) =>
        tokens.TokenType == JsonTokenType.Null && !ReadsNull ? default : ReadValue(ref tokens);

    public void Write(Utf8JsonWriter tokens, T? value)
    {
        if (value is null)
        {
            tokens.WriteNullValue();
        }
        else
        {
            WriteValue(tokens, value);
        }
    }

    public sealed override object? ReadObject(ref Utf8JsonReader tokens) => Read(ref tokens);

    public sealed override void WriteObject(Utf8JsonWriter tokens, object value) => WriteValue(tokens, (T)value);

    /// <summary>Whether a value is left out of the object or array around it.</summary>
    public virtual bool Omits(T value) => false;

    /// <summary>Makes the key of a map from the name of a property.</summary>
    public virtual T ReadKey(ref Utf8JsonReader tokens) => throw new VrkModelAnalysisException(typeof(T), "It cannot be a key");

    public virtual void WriteKey(Utf8JsonWriter tokens, T key) => tokens.WritePropertyName(key!.ToString()!);

    protected abstract T? ReadValue(ref Utf8JsonReader tokens);

    protected abstract void WriteValue(Utf8JsonWriter tokens, T value);

    protected static VrkModelAnalysisException unexpected(ref Utf8JsonReader tokens) =>
        new(typeof(T), $"Unexpected token ({tokens.TokenType})");
}
