using System.Collections;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection;

/// <summary>Says why nothing can be done with a card of the player, if they can't know.</summary>
public sealed class ShowFailFeedbackForClickedEntityCommand(EntityComponent entity, ISelectionRoot offer) : Command
{
    protected override IEnumerator execute()
    {
        if (MatchQueues.Find().GetSelectionTimeline is { } match)
        {
            yield return new DisplayFailFeedback(FailReason.ForClicked(entity, offer, match));
        }
    }
}
