/*
 * Shows a card in large together with a label, and highlights the card and any further modes
 * meanwhile. TutorialZoom does the waiting: its ShowZoomTutorial ends with the player's press,
 * after which popup and highlights are taken away again.
 */
using System.Collections;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.reports;
using vantrel.match.hints;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.guidance.popups;

/// <inheritdoc cref="ZoomCard"/>
public sealed class ZoomCardCommand(ZoomCard action) : Command
{
    protected override IEnumerator execute()
    {
        // A replay or an entity that isn't found ends the command before anything is shown or
        // reported.
        if (ReplayState.IsReplaying || AnimationMatchData.Find().Entities?.Find(action.EntityID) is not { } entity)
        {
            yield break;
        }

        var (hints, popup) = (Finder.FindOrThrow<TutorialHintMode>(), Finder.FindOrThrow<TutorialPopup>());
        hints.ActivateEntity(entity.EntityID);
        Array.ForEach(action.Highlights, hints.ActivateMode);
        // Without a label the text is empty, which keeps the popup hidden while the zoom still
        // runs. Its height isn't set here, so it stands where it was last put.
        popup.SetPopup(action.Label?.DisplayText ?? "", action.Kwargs.GetValueOrDefault("Image"), action.Kwargs.GetValueOrDefault("VO"));

        GuidanceReports.Tell(PlaymatActionCodes.TutorialShown, action.Label?.ID);

        try
        {
            yield return Finder.FindOrThrow<TutorialZoom>().ShowZoomTutorial(entity);
        }
        finally
        {
            // Undoes each activation made above, and reports the dismissal even if the zoom is cut
            // short.
            GuidanceReports.Tell(PlaymatActionCodes.TutorialDismissed, action.Label?.ID);
            popup.SetPopup("");
            hints.DeactivateEntity(entity.EntityID);
            Array.ForEach(action.Highlights, hints.DeactivateMode);
        }
    }
}
