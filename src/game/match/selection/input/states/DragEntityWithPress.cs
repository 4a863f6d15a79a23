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
    /// <summary>In seconds.</summary>
    private const double flick = 0.3;

    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        (clickAndDrag.DraggedCard, clickAndDrag.DragPress) = (entity, press);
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
        else if (hasTargetMoved || (!isHeldBefore && harmsInHaste(press, offer)))
        {
            playmatInput.EnterNewState(new DragEntity());
        }
        else
        {
            playmatInput.EnterNewState(new EndDrag(press.Up!.Value, entity, offer));
        }
    }

    /// <summary>Whoever flicks a card out of their hand, as they play most, hasn't seen the warning yet that this one would hit their own.</summary>
    private static bool harmsInHaste(Press press, ISelectionRoot offer) =>
        press.Up is { } up && up.UnscaledTime - press.Down.UnscaledTime < flick
        && offer.Current is IEntityListSelection choice && entityAt(up) is { } target
        && SelectableEntities.FindMeant(target, choice) is { } meant && SelectionUtil.IsUnwanted(meant, choice);
}
