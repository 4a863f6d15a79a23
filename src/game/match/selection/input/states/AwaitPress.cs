/*
 * Waits frame by frame until a card is held or a press begins, then picks what follows. A held
 * card leads to DragEntity, while a press is sorted by its button, the entity below it and the
 * open offer. One that fits no case ends the wait without entering another state.
 */
using System.Collections;
using vrk.core.input.presses;

namespace vantrel.match.selection.input.states;

/// <summary>The player does nothing yet.</summary>
/// <param name="first">A press that has begun already.</param>
internal sealed class AwaitPress(Press? first = null) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        // Questions and dialogs can have the player aim with something, too.
        while (clickAndDrag.DraggedCard is null)
        {
            // A press that is handed in, as DragEntity does, is handled in the first pass, without
            // asking TakeStarted.
            if ((first ?? playmatInput.TakeStarted()) is { } press)
            {
                handleInitialPress(press);
                yield break;
            }

            yield return null;
        }

        playmatInput.EnterNewState(new DragEntity());
    }

    private void handleInitialPress(Press press)
    {
        if (!ClickUtil.IsPrimaryPress(press))
        {
            if (!PlaymatSelections.TryDecline())
            {
                PlaymatSelections.CancelToStart();
            }
        }
        else if (aimedAt(press.Down) is { } entity)
        {
            var offer = selection.CurrentOffer;
            var isRelic = EntityUtil.IsCard(entity) && EntityUtil.IsPlayer(entity.Parent);

            // A relic that can be chosen or taken back now goes on to the cases below.
            if (isRelic && !SelectableEntities.IsMeant(entity, offer))
            {
                playmatInput.EnterNewState(new WaitForRelicClick(press, entity));
            }
            else if (offer is null && playmatInput.AwaitsFight)
            {
                // There is no offer yet, so AwaitFight supplies it once it has come.
                playmatInput.EnterNewState(new AwaitFight(fight => new WaitForDragOrRelease(press, entity, fight)));
            }
            else if (offer is not null && EntityUtil.AreaOf(entity.Parent) != EntityUtil.DISCARD)
            {
                playmatInput.EnterNewState(new WaitForDragOrRelease(press, entity, offer));
            }
        }
    }
}
