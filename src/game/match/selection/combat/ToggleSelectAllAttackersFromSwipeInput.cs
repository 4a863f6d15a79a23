using vantrel.match.selection.input;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.input.presses;
using vrk.core.switchboard;

namespace vantrel.match.selection.combat;

/// <summary>
/// A quick stroke over the free ground, to the left or right, has all units attack, or nobody any more. Whoever begins just beside something of their
/// own meant that, and in the hand, where the cards close up as they are played, they meant a card. Nobody drags what is the opponent's.
/// </summary>
public sealed class ToggleSelectAllAttackersFromSwipeInput : Component
{
    private const string feature = "swipeattackallfeature";

    protected override void OnStarted() => Transform.AddListener<DragEndedEvent>(handleDrag);

    protected override void OnDestroyed() => Transform.RemoveListener<DragEndedEvent>(handleDrag);

    private static void handleDrag(DragEndedEvent drag)
    {
        if (ClickUtil.IsPrimaryPress(drag) && InputUtil.GetSwipeDirection(drag) is InputUtil.SwipeDirection.Left or InputUtil.SwipeDirection.Right
            && Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus(feature)
            && !PrompterUtil.IsPrompting
            && Finder.FindOrThrow<PlaymatInput>() is var input
            && !input.InputData.IsInHand(drag.Press.Down.Position)
            && !input.HasMissed(drag.Press.Down, isMine))
        {
            Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        }
    }

    private static bool isMine(InputSample place) =>
        EntityUtil.ControlledBy(SelectionUtil.GetEntityFromHit(place.Hit), AnimationMatchData.Find().Player1Entity);
}
