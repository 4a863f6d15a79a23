namespace vrk.protocol;

/// <summary>The name under which messages of a class travel.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Enum)]
public sealed class MessageNameAttribute(string name) : System.Attribute
{
    public string Name { get; } = name;
}
