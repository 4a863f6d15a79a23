/*
 * Resets the attributes of the entity named by an AttributesReset message among the entities as
 * the player sees them, which the EntityCommand base passes in.
 */
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>The player no longer knows what something is.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class ResetAttributes(AttributesReset message) : EntityCommand
{
    public override string ToString() => $"ResetAttributes: {message}";

    protected override void apply(VantrelEntities match) =>
        match.ResetAttributes(message.EntityID!);
}
