/*
 * Removes the entity named by an EntityDestroyed message from the entities as the player sees
 * them, which the EntityCommand base looks up and passes in.
 */
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>Something is gone, with all below it.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class DestroyEntity(EntityDestroyed message) : EntityCommand
{
    public override string ToString() => $"DestroyEntity: {message}";

    protected override void apply(VantrelEntities match) =>
        match.Remove(message.EntityID!);
}
