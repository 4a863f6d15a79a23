/*
 * Hands the id, name and attributes of an EntityIntroduced message in one call to the entities as
 * the player sees them, which the EntityCommand base supplies.
 */
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>The player gets to know what something is.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class IntroduceEntity(EntityIntroduced message) : EntityCommand
{
    public override string ToString() => $"IntroduceEntity: {message}";

    protected override void apply(VantrelEntities match) =>
        match.Introduce(message.EntityID!, message.EntityName!, message.AttributeMap!);
}
