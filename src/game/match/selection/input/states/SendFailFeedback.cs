using System.Collections;
using vantrel.match.guidance.reports;
using vrk.core.match;
using vrk.core.match.selection;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.input.states;

/// <summary>Says why nothing comes of a gesture, if the player can't know. A guided match has the first word.</summary>
internal sealed class SendFailFeedback(EntityComponent entity, ISelectionRoot offer) : InputState
{
    protected override IEnumerator execute()
    {
        var asking = new FireSelectionTrigger(entity.EntityID);
        yield return asking;
        GuidanceReports.Tell(PlaymatActionCodes.SelectionFailed, entity.EntityID);

        if (!asking.SelectionTrigger.Denied && offer.IsOpen)
        {
            yield return offer.Current == offer
                ? new ShowFailFeedbackForClickedEntityCommand(entity, offer)
                : new ShowFailFeedbackForDraggedEntityCommand(entity, offer.Current);
        }
    }
}
