/*
 * Takes one earlier choice back out of the open step and leaves the outcome in Status. It first
 * makes sure that a list choice is open, then asks the guided match, which can take several
 * frames, and only after that looks up the choice again to unselect the entity and report it.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance;
using vantrel.match.guidance.reports;
using vantrel.match.guidance.triggers;
using vantrel.match.state;
using vrk.core.errors;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.input;

/// <summary>Takes back what the player has chosen in the current step, if a guided match has nothing against it.</summary>
public sealed class TryUnselectEntity(EntityID entityID) : Command, IFailable
{
    public enum ErrorCode
    {
        None = 0,
        NoSelectionAvailable = 1,
        ClientTriggerDenied = 2,
        SelectionDisappeared = 3,
        EntityNotInSelection = 4,
    }

    /// <summary>One of <see cref="ErrorCode"/>.</summary>
    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        if (selection.CurrentChoice is not IEntityListSelection)
        {
            Status = (int)ErrorCode.NoSelectionAvailable;
            yield break;
        }

        // Without a timeline, a known entity or an archetype there is nothing to ask about, and
        // the command goes on unasked.
        if (MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entityID)?.GetAttribute(VantrelAttributes.ArchID).Value is { } archetype)
        {
            var trigger = new CombatUnselectionStepOneTrigger(archetype);
            yield return ClientEventResponder.Ask(trigger);

            if (trigger.Denied)
            {
                Status = (int)ErrorCode.ClientTriggerDenied;
                yield break;
            }
        }

        // The step can have changed during the wait, so the choice is read afresh, and the entity
        // has to be among what was chosen in that one.
        if (selection.CurrentChoice is not IEntityListSelection choice)
        {
            Status = (int)ErrorCode.SelectionDisappeared;
        }
        else if (!choice.PreviousSelections.Contains(entityID))
        {
            Status = (int)ErrorCode.EntityNotInSelection;
        }
        else
        {
            choice.Unselect(entityID);
            GuidanceReports.Tell(PlaymatActionCodes.DeselectUnit, entityID);
        }
    }
}
