/*
 * Picks a form by the kind of type, and wraps it in a RuledForm if an analyzer or tokenizer is
 * registered. Since forms are kept, a rule must be registered before its type is first asked for.
 * Forms of lists, maps and optionals ask for those of their parts while being made; RecordForm
 * waits until first use, which ends the circle for records that contain themselves.
 */
using System.Collections.Concurrent;
using vrk.core.ids;

namespace vrk.core.json.forms;

/// <summary>Finds the form of every type. Each is made when it is first needed, and stays.</summary>
internal static class JsonForms
{
    private static readonly ConcurrentDictionary<Type, JsonForm> forms = new();

    /// <summary>
    /// Two threads may both make a form, but GetOrAdd keeps one and gives it to both.
    /// </summary>
    public static JsonForm Of(Type type) => forms.TryGetValue(type, out var form) ? form : forms.GetOrAdd(type, make(type));

    public static JsonForm<T> Of<T>() => (JsonForm<T>)Of(typeof(T));

    private static JsonForm make(Type type)
    {
        var general = makeGeneral(type);
        var analyzer = VrkModelAnalyzer.AnalyzerOf(type);
        var tokenizer = VrkModelWalker.TokenizerOf(type);
        return analyzer is null && tokenizer is null ? general : create(typeof(RuledForm<>), [type], general, analyzer, tokenizer);
    }

    private static JsonForm makeGeneral(Type type)
    {
        if (type == typeof(object))
        {
            return new AnyForm();
        }

        if (type == typeof(string))
        {
            return new TextForm();
        }

        if (type == typeof(bool))
        {
            return new BoolForm();
        }

        if (type == typeof(Guid))
        {
            return new GuidForm();
        }

        if (type == typeof(TimeSpan))
        {
            return new TimeSpanForm();
        }

        if (type.IsEnum)
        {
            return create(typeof(EnumForm<>), [type]);
        }

        if (Nullable.GetUnderlyingType(type) is { } plain)
        {
            return create(typeof(OptionalForm<>), [plain]);
        }

        if (type.IsPrimitive || type == typeof(decimal))
        {
            return create(typeof(NumberForm<>), [type]);
        }

        if (type.IsSubclassOf(typeof(TypedID)))
        {
            return create(typeof(IDForm<>), [type]);
        }

        // Maps are tried before lists because a dictionary is a sequence too, of pairs.
        if (VrkModelAnalyzer.GetDictionaryTypes(type, out var key, out var value))
        {
            return create(typeof(MapForm<,,>), [type, key, value]);
        }

        return VrkModelAnalyzer.ElementTypeOf(type) is { } element
            ? create(typeof(ListForm<,>), [type, element])
            : create(typeof(RecordForm<>), [type]);
    }

    /// <summary>
    /// An exception from a form's constructor arrives wrapped in a TargetInvocationException.
    /// </summary>
    private static JsonForm create(Type form, Type[] types, params object?[] arguments) =>
        (JsonForm)Activator.CreateInstance(form.MakeGenericType(types), arguments)!;
}
