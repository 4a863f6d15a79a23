using System.Collections;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>A card goes where the player doesn't know it any more. In decks and in the opponent's hand they still see its back.</summary>
public sealed class DematerializeEntityCommand : MoveEntity
{
    [MessageCommandConstructor]
    public DematerializeEntityCommand(DematerializeEntity message)
        : base(message.GetEntityMoved())
    {
    }

    protected override IEnumerator? preApply()
    {
        SuppressAnimation |= match.Find(EntityID)?.Parent?.EntityID == DestinationID;
        return base.preApply();
    }

    protected override void complete()
    {
        if (match.Find(EntityID) is { Parent: { } place } entity)
        {
            if (entity.IsInVisibleUnintroducedPile(match))
            {
                match.Add(EntityID.MakeUp(), place.OwningPlayerID, place.EntityID, place.Children.IndexOf(entity));
            }

            match.Remove(entity.EntityID);
        }
    }
}
