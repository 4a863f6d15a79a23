using System.Collections;
using vantrel.match.guidance.reports;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.errors;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.input;

/// <summary>
/// The one way in which the player's gestures choose an entity in the current step. It takes time only where a guided match has something
/// to say, or the player is asked whether they mean it.
/// </summary>
public sealed class TrySelectEntity(EntityID entityId) : Command, IFailable
{
    public enum ErrorCode
    {
        None = 0,
        NoSelectionAvailable = 1,

        /// <summary>The match is guided, and it isn't time for this.</summary>
        SelectionTriggerDenied = 2,
        EntityNotInSelection = 3,

        /// <summary>The player was asked something else meanwhile.</summary>
        SelectionDisappeared = 4,
        UserCancelledProtectedChoice = 5,

        /// <summary>Somebody else has to be blocked.</summary>
        ClientAvailableSelectionsFiltered = 6,
    }

    /// <summary>One of <see cref="ErrorCode"/>.</summary>
    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        if (selection.CurrentChoice is not IEntityListSelection choice)
        {
            Status = (int)ErrorCode.NoSelectionAvailable;
            yield break;
        }

        var asking = new FireSelectionTrigger(entityId);
        yield return asking;
        var isDenied = asking.SelectionTrigger.Denied;

        // Nothing would happen to it.
        if (!isDenied
            && selection.CurrentChoice == choice
            && choice.Root is IProtectedEntityChoice { ProtectedEntityIDs: var protectedOnes }
            && protectedOnes.Contains(entityId))
        {
            var question = BinaryPrompt.BeforeLoss(
                "playmat.prompt.protectedTarget.message",
                "playmat.prompt.protectedTarget.no",
                "playmat.prompt.protectedTarget.yes",
                "playmat.prompt.protectedTarget.title");
            var showing = new DisplayVantrelPrompt(VantrelModalScope.Scene, question).WithInterrupt();
            CommandUtil.Execute(showing);

            while (!showing.Completed)
            {
                yield return null;

                if (selection.CurrentChoice != choice)
                {
                    showing.Interrupt();
                }
            }

            if (!question.Result && selection.CurrentChoice == choice)
            {
                Status = (int)ErrorCode.UserCancelledProtectedChoice;
                yield break;
            }
        }

        Status = (int)(isDenied ? ErrorCode.SelectionTriggerDenied
            : selection.CurrentChoice != choice ? ErrorCode.SelectionDisappeared
            : !choice.AvailableSelections.Contains(entityId) ? ErrorCode.EntityNotInSelection
            : !isAllowed() ? ErrorCode.ClientAvailableSelectionsFiltered
            : ErrorCode.None);

        if (Status.Succeeded)
        {
            choice.Select(entityId);

            // Some can be chosen again, and quickly.
            if (SelectableEntities.IsChosen(entityId, choice))
            {
                EventSystem.Current.NoteChoice();
            }
        }

        var isUnit = EntityUtil.IsField(MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entityId)?.Parent);
        GuidanceReports.Tell(
            Status.Failed ? PlaymatActionCodes.SelectionFailed : isUnit ? PlaymatActionCodes.SelectUnit : PlaymatActionCodes.SelectDetailedCard, entityId);
    }

    private bool isAllowed()
    {
        if (!Finder.TryFind(out HandleClientAvailableSelectionsOverrideFilters? filters) || filters.GetFailureReasonLocKey(entityId) is not { } reason)
        {
            return true;
        }

        filters.SelectionFailureAction(entityId);
        CommandUtil.Execute(new DisplayFailFeedback(new LocalizableText(reason)));
        return false;
    }
}
