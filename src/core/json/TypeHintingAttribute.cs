using vrk.core.startup;

namespace vrk.core.json;

/// <summary>
/// Marks the base of a family of records. Each object names its concrete class among its members, and the reader makes an
/// object of that class. No two such classes may share a simple name.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
[RegisteredAtStartup]
public sealed class TypeHintingAttribute(string hintingField) : Attribute
{
    public string HintingField { get; } = hintingField;

    /// <summary>
    /// What an object becomes whose class this client doesn't know, since the server is newer. Without one it is read as what was
    /// asked for; if that is abstract, there is no object, and a list is shorter by it.
    /// </summary>
    public Type? Unknown { get; init; }
}
