using System.Reflection;
using System.Runtime.CompilerServices;

namespace vrk.engine.authoring;

/// <summary>
/// How a copy takes over the value of an authored member: references to objects inside the copied tree point to their
/// counterparts, lists and records are copied, everything else is shared.
/// </summary>
internal static class ValueCopy
{
    /// <summary>Whether a value of this type can be taken over as it stands.</summary>
    public static bool IsPlain(Type type) =>
        type == typeof(string)
        || type.IsPrimitive
        || type.IsEnum
        || (type.IsValueType && !(bool)containsReferences.MakeGenericMethod(type).Invoke(null, null)!);

    public static T Copy<T>(T value) => value is null ? value : Copier<T>.Run(value);

    /// <summary>The copy's event keeps the listeners that its constructor added and gets the wired calls.</summary>
    public static T? CopyEvent<T>(T? from, T? to)
        where T : SceneEventBase
    {
        if (from is null)
        {
            return to;
        }

        to ??= (T)Activator.CreateInstance(from.GetType(), nonPublic: true)!;
        to.TakeWiredCalls(from);
        return to;
    }

    private static readonly MethodInfo containsReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;

    /// <summary>What the value is decides, not the member's type: an interface may stand for a component or a record.</summary>
    private static T copyReference<T>(T value) =>
        value is EngineObject known ? known.Twin is T twin ? twin : value
        : AuthoredType.Of(value!.GetType()).Members.Count > 0 ? copyRecord(value)
        : value;

    private static List<T> copyList<T>(List<T> from)
    {
        var to = new List<T>(from.Count);

        foreach (var item in from)
        {
            to.Add(Copy(item));
        }

        return to;
    }

    private static T[] copyArray<T>(T[] from) => Array.ConvertAll(from, Copy);

    private static T copyRecord<T>(T from)
    {
        object to = Activator.CreateInstance(from!.GetType(), nonPublic: true)!;
        AuthoredType.Of(from.GetType()).Copier(from, to);
        return (T)to;
    }

    private static class Copier<T>
    {
        public static readonly Func<T, T> Run = make();

        private static Func<T, T> make()
        {
            var type = typeof(T);

            if (IsPlain(type))
            {
                return static value => value;
            }

            if (type.IsArray)
            {
                return bind(nameof(copyArray), type.GetElementType()!);
            }

            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            {
                return bind(nameof(copyList), type.GetGenericArguments()[0]);
            }

            return copyReference;
        }

        private static Func<T, T> bind(string method, Type item) =>
            typeof(ValueCopy)
                .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(item)
                .CreateDelegate<Func<T, T>>();
    }
}
