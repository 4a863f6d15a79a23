using vrk.core.startup;

namespace vrk.core.match.commands;

/// <summary>Marks the constructor by which a command presents a message. The message is its only parameter.</summary>
[AttributeUsage(AttributeTargets.Constructor)]
[RegisteredAtStartup]
public sealed class MessageCommandConstructorAttribute : Attribute
{
    /// <summary>Takes the place of another command for the same message.</summary>
    public bool IsOverride { get; init; }
}
