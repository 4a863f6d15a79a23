using vantrel.cards.data;
using vrk.engine.animation;

namespace vantrel.match.selection.drag;

/// <summary>Tells the animator beside it on which half of the screen the player holds a card above the hand. What aims stands elsewhere.</summary>
public sealed class AnimateDragPosition : Component
{
    [Authored]
    private string onLeftAnimParam = "Left";

    [Authored]
    private string onRightAnimParm = "Right";

    private Animator animator = null!;
    private ClickAndDrag? drag;

    /// <summary>Null while nothing is held there.</summary>
    private bool? wasOnLeft;

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void OnEnabled() => wasOnLeft = null;

    protected override void OnStarted() => animator = this.GetComponentOrThrow<Animator>();

    protected override void OnFrame()
    {
        if (!drag.Exists() && !Finder.TryFind(out drag))
        {
            return;
        }

        bool? isOnLeft = drag.DraggedCard is { } card && drag.AboveMoat && card.TryGetOne<TargetingData>()?.IsArrow != true
            ? drag.DragPosition.X < Engine.Current.Host.Screen.Size.X / 2
            : null;

        if (isOnLeft != wasOnLeft)
        {
            wasOnLeft = isOnLeft;
            animator.SetBool(onLeftAnimParam, isOnLeft == true);
            animator.SetBool(onRightAnimParm, isOnLeft == false);
        }
    }
}
