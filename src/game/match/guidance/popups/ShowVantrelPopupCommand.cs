/*
 * Runs one popup of a guided match from its delay to the press that dismisses it. An optional
 * highlight mode is switched on before the delay and off at the end, so it frames the whole wait,
 * while the popup itself appears only after the delay. Showing and dismissing are each reported
 * with the text's ID.
 */
using System.Collections;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.commands;
using vantrel.match.guidance.reports;
using vantrel.match.hints;
using vantrel.match.sequences.replay;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.guidance.popups;

/// <inheritdoc cref="ShowVantrelPopup"/>
public sealed class ShowVantrelPopupCommand(ShowVantrelPopup action) : Command
{
    protected override IEnumerator execute()
    {
        // Leaves before anything is switched on, so a replay neither waits for a press nor has
        // anything to undo.
        if (ReplayState.IsReplaying)
        {
            yield break;
        }

        var (hints, popup) = (Finder.FindOrThrow<TutorialHintMode>(), Finder.FindOrThrow<TutorialPopup>());
        var mode = action.AdditionalHighlights;

        if (!string.IsNullOrEmpty(mode))
        {
            hints.ActivateMode(mode);
        }

        try
        {
            yield return Pause.Seconds(action.Delay);
            // Set before the text, because SetPopup is what makes the popup visible.
            popup.SetLocation(action.Location);
            popup.SetPopup(action.Text?.DisplayText ?? "", action.Kwargs.GetValueOrDefault("Image"), action.Kwargs.GetValueOrDefault("VO"));

            GuidanceReports.Tell(PlaymatActionCodes.TutorialShown, action.Text?.ID);

            // The press that has led here isn't the one that has read it.
            yield return null;
            yield return new WaitForMouseCommand();
            GuidanceReports.Tell(PlaymatActionCodes.TutorialDismissed, action.Text?.ID);
        }
        finally
        {
            // Empty text hides the popup. Standing in the finally, this also runs if a step above
            // throws or the iterator is disposed midway.
            popup.SetPopup("");

            if (!string.IsNullOrEmpty(mode))
            {
                hints.DeactivateMode(mode);
            }
        }
    }
}
