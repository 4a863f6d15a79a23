using vrk.core.input.presses;
using vrk.engine.animation;

namespace vrk.core.input.buttons;

/// <summary>Tells the animator on its object how the button there looks: one of "Up", "Over", "Down" and "Disabled" is on.</summary>
public sealed class FourStateAsAnimator : Component
{
    private IFourStateButton button = null!;
    private Animator animator = null!;
    private ButtonStates cachedState = ButtonStates.Up;

    protected override void OnCreated()
    {
        button = this.GetMonoInterfaceOrThrow<IFourStateButton>();
        animator = this.GetComponentOrThrow<Animator>();
        button.AddListener<ButtonClickedEvent>(click);
    }

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void OnEnabled() => cachedState = ButtonStates.Up;

    protected override void OnFrame()
    {
        var state = button.State;

        if (state != cachedState)
        {
            animator.SetBool($"{cachedState}", false);
            animator.SetBool($"{state}", true);
            cachedState = state;
        }
    }

    private void click(ButtonClickedEvent raised)
    {
        if (ClickUtil.IsPrimaryPress(raised.Press))
        {
            animator.SetTrigger("Clicked");
        }
    }
}
