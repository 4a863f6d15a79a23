using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using vrk.core.json.forms;

namespace vrk.core.json;

/// <summary>
/// Reads JSON into objects, and knows the classes that JSON can name. Start-up registers them. From then on nothing here
/// changes, so that several threads can read at once.
/// </summary>
public static class VrkModelAnalyzer
{
    private static readonly Dictionary<string, Type> vrkJsonMessages = new(701);
    private static readonly Dictionary<string, Type> typeHintedClasses = new(101);
    private static readonly Dictionary<Type, VrkTypeAnalyzer> analyzers = new(101);

    /// <summary>Reads one value within a <see cref="VrkTypeAnalyzer"/>. The tokens stand on its first one, and are left on its last one.</summary>
    public static object? ConsumeValue(ref Utf8JsonReader tokens, Type targetType) => JsonForms.Of(targetType).ReadObject(ref tokens);

    /// <inheritdoc cref="ConsumeValue"/>
    public static T? ConsumeValue<T>(ref Utf8JsonReader tokens) => JsonForms.Of<T>().Read(ref tokens);

    public static void RegisterJSONMessage(Type type)
    {
        if (!vrkJsonMessages.TryAdd(type.Name, type))
        {
            throw new InvalidOperationException($"Duplicate message class for name = {type.Name}");
        }
    }

    public static void RegisterTypeHintedClass(Type type) => typeHintedClasses.Add(type.Name, type);

    public static void RegisterTypeAnalyzer(Type analyzerType)
    {
        var analyzer = (VrkTypeAnalyzer)Activator.CreateInstance(analyzerType)!;

        foreach (var type in analyzer.AnalyzedTypes)
        {
            analyzers.Add(type, analyzer);
        }
    }

    /// <summary>The types of keys and values, if the type is a dictionary.</summary>
    public static bool GetDictionaryTypes(Type type, [NotNullWhen(true)] out Type? keyType, [NotNullWhen(true)] out Type? valueType)
    {
        var arguments = argumentsOf(type, typeof(IDictionary<,>)) ?? argumentsOf(type, typeof(IReadOnlyDictionary<,>));
        keyType = arguments?[0];
        valueType = arguments?[1];
        return arguments is not null;
    }

    /// <summary>The type of the elements, if the type is a sequence.</summary>
    internal static Type? ElementTypeOf(Type type) => argumentsOf(type, typeof(IEnumerable<>))?[0];

    internal static VrkTypeAnalyzer? AnalyzerOf(Type type) => RuleOf(analyzers, type);

    internal static bool TryFindMessage(ref Utf8JsonReader tokens, [NotNullWhen(true)] out Type? type) =>
        tryFind(ref tokens, vrkJsonMessages, out type);

    internal static bool TryFindTypeHinted(ref Utf8JsonReader tokens, [NotNullWhen(true)] out Type? type) =>
        tryFind(ref tokens, typeHintedClasses, out type);

    /// <summary>The rule for exactly this type, or for the generic one that it is made from.</summary>
    internal static TRule? RuleOf<TRule>(Dictionary<Type, TRule> rules, Type type)
        where TRule : class =>
        rules.GetValueOrDefault(type) ?? (type.IsConstructedGenericType ? rules.GetValueOrDefault(type.GetGenericTypeDefinition()) : null);

    private static bool tryFind(ref Utf8JsonReader tokens, Dictionary<string, Type> classes, [NotNullWhen(true)] out Type? type)
    {
        type = null;
        return tokens.TokenType == JsonTokenType.String &&
            TokenText.TryFind(ref tokens, classes.GetAlternateLookup<ReadOnlySpan<char>>(), out type);
    }

    private static Type[]? argumentsOf(Type type, Type definition)
    {
        foreach (var candidate in (Type[])[type, .. type.GetInterfaces()])
        {
            if (candidate.IsConstructedGenericType && candidate.GetGenericTypeDefinition() == definition)
            {
                return candidate.GetGenericArguments();
            }
        }

        return null;
    }
}
