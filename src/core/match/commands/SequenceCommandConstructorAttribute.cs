using vrk.core.startup;

namespace vrk.core.match.commands;

/// <summary>
/// Marks the constructor by which a command presents a named sequence. It takes the sequence's identifier, its name and the
/// commands within it.
/// </summary>
[AttributeUsage(AttributeTargets.Constructor, AllowMultiple = true)]
[RegisteredAtStartup]
public sealed class SequenceCommandConstructorAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
