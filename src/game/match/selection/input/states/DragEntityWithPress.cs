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
    /// <summary>How long players see what they point at before they let go of a card there on purpose, in seconds.</summary>
    private const double look = 0.3;

    /// <summary>What the pointer is on, and since when.</summary>
    private (EntityComponent? Entity, double Since) pointed;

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

            lookAt(press.Current);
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
        else if (hasTargetMoved || harmsUnseen(press.Up!.Value, offer))
        {
            playmatInput.EnterNewState(new DragEntity());
        }
        else
        {
            playmatInput.EnterNewState(
                new EndDrag(press.Up!.Value, entity, offer, isFromHand: !isHeldBefore && EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND));
        }
    }

    private void lookAt(InputSample place)
    {
        if (entityAt(place) is var now && now != pointed.Entity)
        {
            pointed = (now, place.UnscaledTime);
        }
    }

    /// <summary>
    /// On the way from the hand to the enemy lie the player's own. Whoever lets go too early hasn't seen the warning yet that the card would hit those.
    /// </summary>
    private bool harmsUnseen(InputSample release, ISelectionRoot offer)
    {
        lookAt(release);
        return release.UnscaledTime - pointed.Since < look
            && offer.Current is IEntityListSelection choice && pointed.Entity is { } target
            && SelectableEntities.FindMeant(target, choice) is { } meant && SelectionUtil.IsUnwanted(meant, choice);
    }
}
