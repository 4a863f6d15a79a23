using System.Collections;
using vantrel.match.guidance.reports;
using vrk.core.match;
using vrk.core.match.selection;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.input.states;

/// <summary>Says why nothing comes of a gesture, if the player can't know. A guided match has the first word.</summary>
/// <param name="entity">With what the player has tried something.</param>
/// <param name="offer">What they could do.</param>
/// <param name="isByDragging">Whether it can be chosen, but not dragged.</param>
internal sealed class SendFailFeedback(EntityComponent entity, ISelectionRoot offer, bool isByDragging = false) : InputState
{
    protected override IEnumerator execute()
    {
        var asking = new FireSelectionTrigger(entity.EntityID);
        yield return asking;
        GuidanceReports.Tell(PlaymatActionCodes.SelectionFailed, entity.EntityID);

        if (!asking.SelectionTrigger.Denied && offer.IsOpen)
        {
            yield return offer.Current == offer && !isByDragging
                ? new ShowFailFeedbackForClickedEntityCommand(entity, offer)
                : new ShowFailFeedbackForDraggedEntityCommand(entity, offer.Current);
        }
    }
}
