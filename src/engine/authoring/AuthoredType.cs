using System.Collections.Concurrent;
using System.Reflection;

namespace vrk.engine.authoring;

/// <summary>The members of a component class or record that content files may set, those of base classes first.</summary>
public sealed class AuthoredType
{
    private static readonly ConcurrentDictionary<Type, AuthoredType> types = new();

    private readonly Dictionary<string, AuthoredMember> byName = [];
    private readonly Lazy<MemberCopier> copier;

    private AuthoredType(Type type)
    {
        Type = type;
        var members = new List<AuthoredMember>();
        collect(type, members);
        Members = members;

        foreach (var member in members)
        {
            if (!byName.TryAdd(member.Name, member))
            {
                throw new InvalidOperationException($"{type.Name} has two authored members called {member.Name}.");
            }
        }

        copier = new Lazy<MemberCopier>(() => MemberCopierFactory.Make(this));
    }

    public Type Type { get; }

    public IReadOnlyList<AuthoredMember> Members { get; }

    /// <summary>Copies all members from one object of the type to another.</summary>
    internal MemberCopier Copier => copier.Value;

    public static AuthoredType Of(Type type) => types.GetOrAdd(type, static type => new AuthoredType(type));

    /// <summary>The member of that name, whose first letter may be written small or large.</summary>
    public AuthoredMember? Find(string name) =>
        byName.TryGetValue(name, out var member) || byName.TryGetValue(otherCase(name), out member) ? member : null;

    private static string otherCase(string name) =>
        name.Length == 0 ? name : (char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) : char.ToUpperInvariant(name[0])) + name[1..];

    private static void collect(Type type, List<AuthoredMember> members)
    {
        if (type.BaseType is { } parent && parent != typeof(object))
        {
            collect(parent, members);
        }

        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        foreach (var member in type.GetMembers(own).OrderBy(member => member.MetadataToken))
        {
            if (member.GetCustomAttribute<AuthoredAttribute>(inherit: false) is { } authored)
            {
                members.Add(new AuthoredMember(settable(member), authored.Name ?? member.Name));
            }
        }
    }

    /// <summary>A property that only its own class fills, such as an event or a list, is set through the field behind it.</summary>
    private static MemberInfo settable(MemberInfo member) =>
        member is not PropertyInfo { CanWrite: false } property
            ? member
            : property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
                ?? throw new InvalidOperationException($"{property.DeclaringType.Name}.{property.Name} is authored but can't be set.");
}
