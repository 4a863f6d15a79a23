/*
 * Puts the choice of an entity to ClientEventResponder as one or two triggers, prepared in the
 * constructor from the selection as it stands then and asked in order when the command runs. A
 * denial of either ends up in SelectionTrigger.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection.input;

/// <summary>Asks whether a guided match lets the player choose something now.</summary>
public sealed class FireSelectionTrigger : Command
{
    /// <summary>A unit that is chosen first is to fight.</summary>
    private readonly CombatSelectionStepOneTrigger? fighting;

    public FireSelectionTrigger(EntityID entityID)
    {
        var (selection, match) = (Selection.Get(), MatchQueues.Find().GetSelectionTimeline?.Entities);
        // Once something has been taken up, the current choice is no longer the offer itself, and
        // the root selection's archetype goes along with the entity's.
        var isFirst = selection.CurrentChoice == selection.CurrentOffer;
        SelectionTrigger = isFirst
            ? new SelectionStepOneTrigger(archetypeOf(entityID), entityID)
            : new VantrelSelectionStepTwoTrigger(archetypeOf(SelectionUtil.GetRootSelection(selection.CurrentChoice)), archetypeOf(entityID), entityID);
        // A card chosen from the hand gets no second trigger, since its parent is no field.
        fighting = isFirst && EntityUtil.IsField(match?.Find(entityID)?.Parent) && archetypeOf(entityID) is { } unit
            ? new CombatSelectionStepOneTrigger(unit)
            : null;

        // Null as well if the match, the entity or its attribute is missing.
        ArchetypeID? archetypeOf(EntityID? entity) => entity is null ? null : match?.Find(entity)?.GetAttribute(VantrelAttributes.ArchID).Value;
    }

    /// <summary>Whether it was denied is known once the command has completed.</summary>
    public ClientTrigger SelectionTrigger { get; }

    protected override IEnumerator execute()
    {
        yield return ClientEventResponder.Ask(SelectionTrigger);

        if (fighting is not null && !SelectionTrigger.Denied)
        {
            yield return ClientEventResponder.Ask(fighting);

            if (fighting.Denied)
            {
                // Callers can't see the second trigger, so its denial would be lost without this.
                SelectionTrigger.Deny();
            }
        }
    }
}
