using System.Collections;
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>One of several hidden cards goes somewhere. Which one doesn't matter, and it isn't seen there unless the place is seen.</summary>
public sealed class EntityMovedWithoutIDCommand : MoveEntity
{
    private readonly EntityMovedWithoutID message;

    [MessageCommandConstructor]
    public EntityMovedWithoutIDCommand(EntityMovedWithoutID message)
        : base(message.GetEntityMoved()) =>
        this.message = message;

    protected override IEnumerator? preApply()
    {
        EntityID = match.GetEntityIDFromPileChildren(message.SourceID!, createIfNeeded: true);
        return base.preApply();
    }

    protected override void complete()
    {
        if (match.Find(EntityID) is not { } entity)
        {
            Log.Warning($"Entity {LogEntities.NameFor(EntityID)} does not exist in matchData.Entities.");
        }
        else if (!entity.IsInVisibleUnintroducedPile(match))
        {
            match.Remove(entity.EntityID);
        }
    }
}
