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
    public FireSelectionTrigger(EntityID entityID)
    {
        var (selection, match) = (Selection.Get(), MatchQueues.Find().GetSelectionTimeline?.Entities);
        SelectionTrigger = selection.CurrentChoice == selection.CurrentOffer
            ? new SelectionStepOneTrigger(archetypeOf(entityID), entityID)
            : new VantrelSelectionStepTwoTrigger(archetypeOf(SelectionUtil.GetRootSelection(selection.CurrentChoice)), archetypeOf(entityID), entityID);

        ArchetypeID? archetypeOf(EntityID? entity) => entity is null ? null : match?.Find(entity)?.GetAttribute(VantrelAttributes.ArchID).Value;
    }

    /// <summary>Whether it was denied is known once the command has completed.</summary>
    public ClientTrigger SelectionTrigger { get; }

    protected override IEnumerator execute() => ClientEventResponder.Ask(SelectionTrigger);
}
