using vrk.engine.animation;

namespace vantrel.match.selection.drag;

/// <summary>Tells the animator beside it whether the player holds a card or aims.</summary>
public sealed class AnimateDragInProgress : Component
{
    [Authored]
    private string animParamName = "DragInProgress";

    private Animator animator = null!;
    private ClickAndDrag? drag;
    private bool lastState;

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void OnEnabled() => lastState = false;

    protected override void OnStarted() => animator = this.GetComponentOrThrow<Animator>();

    protected override void OnFrame()
    {
        if ((drag.Exists() || Finder.TryFind(out drag)) && drag.DraggedCard is not null != lastState)
        {
            lastState = !lastState;
            animator.SetBool(animParamName, lastState);
        }
    }
}
