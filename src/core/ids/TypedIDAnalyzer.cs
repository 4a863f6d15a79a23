using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ids;

/// <summary>Makes identifiers of kinds that are only known while the program runs. Usable from every thread.</summary>
public static class TypedIDAnalyzer
{
    /// <summary>One identifier of each kind, from which the others are made.</summary>
    private static readonly ConcurrentDictionary<Type, TypedID> examples = new();

    /// <summary>An identifier of that kind, or null for no text.</summary>
    [return: NotNullIfNotNull(nameof(guid))]
    public static TypedID? CreateID(string? guid, Type targetType) => guid is null ? null : ExampleOf(targetType).WithID(Guid.Parse(guid));

    public static bool IsTypedID(Type type) => !type.IsAbstract && type.IsAssignableTo(typeof(TypedID));

    /// <summary>Some identifier of the kind, see <see cref="TypedID.WithID"/>.</summary>
    internal static TypedID ExampleOf(Type kind) =>
        examples.GetOrAdd(kind, static kind => (TypedID)Activator.CreateInstance(kind, Guid.Empty)!);
}
