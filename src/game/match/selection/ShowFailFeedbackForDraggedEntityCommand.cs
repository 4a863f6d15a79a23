using System.Collections;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection;

/// <summary>Says why something can't be dragged, or can't be aimed at this, if the player can't know.</summary>
public sealed class ShowFailFeedbackForDraggedEntityCommand(EntityComponent targetEntity, ISelectionNode choice) : Command
{
    protected override IEnumerator execute()
    {
        if (MatchQueues.Find().GetSelectionTimeline is { } match)
        {
            yield return new DisplayFailFeedback(FailReason.ForTarget(targetEntity, choice, match));
        }
    }
}
