using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace vantrel.server.wire;

/// <summary>
/// How messages look as JSON: keys in lower camel case unless a member names its own, no members without a value,
/// enumerations by name. What a client sends must match its message to the letter, so that its faults show.
/// </summary>
internal static class Json
{
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        AllowDuplicateProperties = false,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeysAsWrittenAttribute.Apply, allowAbsence } },
    };

    /// <summary>
    /// For what the server keeps. It is written like messages, but read without regard to members that are no longer there: older servers have
    /// stored them, and nobody can write that anew. If you change what is kept, add data of that day to the tests: see "What is stored" in the README.
    /// </summary>
    public static readonly JsonSerializerOptions Stored = new(Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Skip };

    /// <summary>What isn't written for want of a value must not be missed when it is read.</summary>
    private static void allowAbsence(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.AssociatedParameter is { IsNullable: true })
            {
                member.IsRequired = false;
            }
        }
    }

    public static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    /// <summary>Names a state of data that clients keep, so that they are not sent again what they have.</summary>
    public static string ChecksumOf(object value) => Convert.ToHexStringLower(MD5.HashData(Write(value)));

    /// <summary>Reads the value of the client's message of this name. One without members may come without a value.</summary>
    public static object Read(string name, ReadOnlyMemory<byte> value, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(value.Span, type, Options) ?? JsonSerializer.Deserialize("{}", type, Options)!;
        }
        catch (JsonException wrong)
        {
            throw new NonsenseException($"{name} is wrong: {wrong.Message}", wrong);
        }
    }
}
