using System.Collections;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>The player has clicked something, or used it by a key. They take it up, choose it, take it back, or are told why not.</summary>
internal sealed class ProcessInputUp(EntityComponent entity, ISelectionRoot offer, bool byKey) : InputState
{
    protected override IEnumerator execute()
    {
        if (offer.Current is IEntityListSelection choice && SelectableEntities.FindMeant(entity, choice) is not null)
        {
            enterFor(entity, choice, meant =>
                choice != offer || SelectableEntities.IsChosen(meant, choice) ? new SelectTarget(meant, choice)
                : byKey ? new SubmitEntity(meant, offer)
                : new ClickOrStickyDrag(meant, offer));
        }
        else if (!byKey || !PlaymatSelections.TryPlay(offer))
        {
            playmatInput.EnterNewState(new SendFailFeedback(entity, offer));
        }

        yield break;
    }
}
