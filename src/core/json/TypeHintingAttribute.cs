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
}
