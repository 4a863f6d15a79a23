/*
 * Wraps a field or a property so that callers read and write either one through the same Get and
 * Set. Exactly one of the two references is set.
 */
using System.Reflection;

namespace vrk.engine.authoring;

/// <summary>A member that content files may set, see <see cref="AuthoredAttribute"/>.</summary>
public sealed class AuthoredMember
{
    private readonly FieldInfo? asField;
    private readonly PropertyInfo? asProperty;

    internal AuthoredMember(MemberInfo member, string name)
    {
        Name = name;
        asField = member as FieldInfo;
        asProperty = member as PropertyInfo;
        // A member that is neither field nor property fails here, which is why the other methods
        // may assume a property once asField is null.
        Type = asField?.FieldType ?? asProperty!.PropertyType;
    }

    /// <summary>The name in content files.</summary>
    public string Name { get; }

    public Type Type { get; }

    internal MemberInfo Member => asField ?? (MemberInfo)asProperty!;

    public object? Get(object owner) => asField is not null ? asField.GetValue(owner) : asProperty!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (asField is not null)
        {
            asField.SetValue(owner, value);
        }
        else
        {
            asProperty!.SetValue(owner, value);
        }
    }
}
