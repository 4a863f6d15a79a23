using System.Buffers;
using System.Text;
using System.Text.Json;
using vrk.core.json.forms;
using vrk.core.startup;

namespace vrk.core.json;

/// <summary>
/// Reads and writes all JSON of the program. Only properties with a <see cref="JsonNameAttribute"/> travel, under that name;
/// absent values are left out. Usable from every thread.
/// </summary>
public static class JSON
{
    /// <summary>Deeper nesting counts as malformed. The program's own data has a few dozen levels at most.</summary>
    private const int maxDepth = 256;

    // Whoever reads JSON without the program's start-up, a test or a tool, finds the classes registered too.
    static JSON() => ReflectionTypeInitializer.Initialize();

    /// <param name="prettyPrint">Adds line breaks and indentation for human readers.</param>
    public static string ToJSON(object? obj, bool prettyPrint = false)
    {
        using var scratch = JsonScratch.Get(prettyPrint);
        VrkModelWalker.GetTokens(scratch.Writer, obj);
        return Encoding.UTF8.GetString(scratch.Written);
    }

    /// <summary>The same as UTF-8.</summary>
    public static byte[] ToBytes(object? obj)
    {
        using var scratch = JsonScratch.Get(isPretty: false);
        VrkModelWalker.GetTokens(scratch.Writer, obj);
        return scratch.Written.ToArray();
    }

    public static void WriteToStream(object? obj, TextWriter output, bool prettyPrint = false) => output.Write(ToJSON(obj, prettyPrint));

    /// <summary>Reads a value as the type. Without one, a message becomes an object of its class and anything else plain data.</summary>
    /// <returns>Null also for malformed JSON, which is logged.</returns>
    /// <exception cref="VrkModelAnalysisException">The value doesn't fit the type.</exception>
    public static object? Deserialize(string input, Type? type = null)
    {
        try
        {
            return read(input, JsonForms.Of(type ?? typeof(object)));
        }
        catch (JsonException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>As <see cref="Deserialize(string, Type?)"/>, for JSON that comes as UTF-8.</summary>
    public static object? Deserialize(ReadOnlySpan<byte> input)
    {
        try
        {
            return read(input, JsonForms.Of(typeof(object)));
        }
        catch (JsonException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>As <see cref="Deserialize(string, Type?)"/>, but malformed JSON is an exception.</summary>
    /// <exception cref="JsonException">The JSON is malformed.</exception>
    public static object? Deserialize(TextReader textReader) => read(textReader.ReadToEnd(), JsonForms.Of(typeof(object)));

    /// <inheritdoc cref="Deserialize(string, Type?)"/>
    public static T? Deserialize<T>(string input) => Deserialize(input, typeof(T)) is { } value ? (T)value : default;

    /// <inheritdoc cref="Deserialize(string, Type?)"/>
    public static void Deserialize<T>(string input, out T? value) => value = Deserialize<T>(input);

    /// <summary>As <see cref="Deserialize(string, Type?)"/>, but malformed JSON is not logged.</summary>
    /// <returns>Whether the JSON is well-formed.</returns>
    public static bool TryDeserialize(string input, out object? value, Type? type = null)
    {
        try
        {
            value = read(input, JsonForms.Of(type ?? typeof(object)));
            return true;
        }
        catch (JsonException)
        {
            value = null;
            return false;
        }
    }

    /// <inheritdoc cref="TryDeserialize(string, out object?, Type?)"/>
    public static bool TryDeserialize<T>(string input, out T? value)
    {
        var isWellFormed = TryDeserialize(input, out var read, typeof(T));
        value = read is null ? default : (T)read;
        return isWellFormed;
    }

    private static object? read(string input, JsonForm form)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(input));

        try
        {
            return read(buffer.AsSpan(0, Encoding.UTF8.GetBytes(input, buffer)), form);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer, clearArray: true);
        }
    }

    private static object? read(ReadOnlySpan<byte> input, JsonForm form)
    {
        if (input.Trim(" \t\r\n"u8).IsEmpty)
        {
            return null;
        }

        try
        {
            var tokens = new Utf8JsonReader(input, new JsonReaderOptions { MaxDepth = maxDepth });
            tokens.Read();
            return form.ReadObject(ref tokens);
        }
        catch (JsonException fault)
        {
            // The library's own message quotes the text, which may hold a password or a log-in token.
            throw new JsonException(
                $"Failed to deserialize: {input.Length} bytes. Line: {fault.LineNumber + 1}, Column: {fault.BytePositionInLine + 1}",
                fault.Path,
                fault.LineNumber,
                fault.BytePositionInLine);
        }
    }
}
