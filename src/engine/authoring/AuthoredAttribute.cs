namespace vrk.engine.authoring;

/// <summary>
/// Marks a field or property that content files may set and that copies take over. Members without it are run-time
/// state: a copy starts with what its constructor gives them.
/// </summary>
/// <param name="name">The attribute's name in content files, where it differs from the member's.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
