using System.Collections;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection.input.states;

/// <summary>Finds out whether a press is a click, a drag, or neither.</summary>
internal sealed class WaitForDragOrRelease(Press press, EntityComponent entity, ISelectionRoot offer) : InputState
{
    /// <summary>How long a finger must rest on another card of the hand to take that one, in seconds.</summary>
    private const float rest = 0.15f;

    /// <summary>What a frame counts at most, in seconds. Where the game stalls, the player's click wasn't long.</summary>
    private const float longestFrame = 0.1f;

    /// <summary>The card under the finger, and since when it rests there.</summary>
    private (EntityComponent Card, double Since) beside = (entity, Time.Now);

    /// <summary>How long the press has lasted, in seconds. A finger may have rested here while another one was busy.</summary>
    private float age = press is TouchPress ? press.Current.UnscaledTime - press.Down.UnscaledTime : 0;

    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        var isInHand = EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND && !places.IsScreenSpaceSelectionActive;

        while (press.Up is null && !hasBecomeDrag(isInHand))
        {
            if (isInHand)
            {
                lookAlongHand();
            }

            if (givesWay(press))
            {
                yield break;
            }

            yield return null;
            age += Math.Min(Time.UnscaledDelta, longestFrame);
        }

        // A drag can be so quick that it was never seen on its way.
        var isClick = press.Up is not null && !hasBecomeDrag(isInHand);

        if (press.Abandoned || selection.CurrentOffer != offer || (isClick && age > playmatInput.LongPressTimeout))
        {
            yield break;
        }

        // The question hands this one to the player, who has to let go of it somewhere.
        if (entity.EntityID == places.CurrentSelectionEntityID)
        {
            clickAndDrag.DraggedCard = entity;
            playmatInput.EnterNewState(isClick ? new DragEntity() : new DragEntityWithPress(press, entity, offer));
        }
        else
        {
            playmatInput.EnterNewState(isClick ? new ProcessInputUp(entity, offer, byKey: false) : new ProcessDrag(press, entity, offer));
        }
    }

    /// <summary>Fingers do so before they take a card.</summary>
    private void lookAlongHand()
    {
        if (entityAt(press.Current) is not { } other || other.Parent != entity.Parent)
        {
            return;
        }

        if (other != beside.Card)
        {
            beside = (other, Time.Now);
        }
        else if (Time.Now - beside.Since > rest)
        {
            entity = other;
        }
    }

    /// <summary>Cards leave the hand upwards.</summary>
    private bool hasBecomeDrag(bool isInHand)
    {
        var way = press.Current.Position - press.Down.Position;
        return (isInHand ? Math.Abs(way.Y) : way.Length()) > playmatInput.ClickSlop;
    }
}
