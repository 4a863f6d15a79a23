/*
 * Turns a drag into a selection, provided that the offer still stands at its first question and
 * the entity stands for something that can be chosen there. Selecting comes first, and the press
 * is then passed on with whatever card is held.
 */
using System.Collections;
using vantrel.match.state;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>The player begins to drag something. If that is possible they hold it then, or aim with it.</summary>
internal sealed class ProcessDrag(Press press, EntityComponent entity, ISelectionRoot offer) : InputState
{
    protected override IEnumerator execute()
    {
        if (offer.Current != offer || offer is not IEntityListSelection choice || SelectableEntities.FindMeant(entity, choice) is not { } meant)
        {
            playmatInput.EnterNewState(new SendFailFeedback(entity, offer));
            yield break;
        }

        if (mayOnlyAttack(meant, choice))
        {
            // Here offer.Current is still the offer itself, so only this flag makes
            // SendFailFeedback give the answer for dragging instead of the one for clicking.
            playmatInput.EnterNewState(new SendFailFeedback(AnimationMatchData.Find().Entities!.Find(meant)!, offer, isByDragging: true));
            yield break;
        }

        yield return PlaymatSelections.SelectEntityAndAdvance(meant, offer, isDragged: true);

        // Selecting may leave no card held; then no state follows.
        if (clickAndDrag.DraggedCard is { } taken)
        {
            playmatInput.EnterNewState(new DragEntityWithPress(press, taken, offer));
        }
    }
}
