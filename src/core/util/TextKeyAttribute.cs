namespace vrk.core.util;

/// <summary>
/// The name under which the texts of an enumeration's members are kept, where that isn't its full name. Texts come from the server
/// too, so the name outlives every change in the code.
/// </summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class TextKeyAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
