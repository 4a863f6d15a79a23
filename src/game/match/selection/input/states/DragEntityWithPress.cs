using System.Collections;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>The player holds something, until they let it go or take it back in another way.</summary>
/// <param name="press">What holds it.</param>
/// <param name="entity">What is held.</param>
/// <param name="offer">The question in which that began, if any.</param>
/// <param name="isHeldBefore">Whether the press is another one than that with which the player took it up.</param>
internal sealed class DragEntityWithPress(Press press, EntityComponent entity, ISelectionRoot? offer, bool isHeldBefore = false) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        (clickAndDrag.DraggedCard, clickAndDrag.DragPress) = (entity, press);
        playmatInput.InputData.LookAt(press.Down);
        var place = playmatInput.InputData.CursorWorldPosition;

        // What a key or a button has answered meanwhile, the pointer doesn't answer too.
        var step = selection.CurrentChoice;
        bool isHeld() => clickAndDrag.DraggedCard == entity && selection.CurrentChoice == step;

        while (press.Up is null && isHeld())
        {
            if (playmatInput.TakeStarted() is { } other && !ClickUtil.IsPrimaryPress(other))
            {
                PlaymatSelections.CancelToStart();
                yield break;
            }

            playmatInput.InputData.LookAt(press.Current);
            playmatInput.InputData.Follow(ref place);
            yield return null;
        }

        if (offer is null || !isHeld())
        {
            clickAndDrag.Clear();
        }
        else if (press.Abandoned)
        {
            PlaymatSelections.CancelToStart();
        }
        else if (isHeldBefore && hasOnlyLooked(press))
        {
            playmatInput.EnterNewState(new DragEntity());
        }
        else if (isHeldBefore && !hasMoved(press))
        {
            // What has come below the pointer during a click isn't what the player has aimed at.
            playmatInput.EnterNewState(new EndDrag(press.Down, entity, offer));
        }
        else if (hasTargetMoved || harmsUnseen(press.Up!.Value))
        {
            playmatInput.EnterNewState(new DragEntity());
        }
        else
        {
            playmatInput.EnterNewState(
                new EndDrag(press.Up!.Value, entity, offer, isFromHand: !isHeldBefore && EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND));
        }
    }
}
