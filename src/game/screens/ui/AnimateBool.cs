using vrk.engine.animation;

namespace vantrel.ui;

/// <summary>Lets scene events switch parameters of the <see cref="Animator"/> on its object.</summary>
public sealed class AnimateBool : Component
{
    private Animator animator => this.GetComponentOrThrow<Animator>();

    public void SetOn(string parameter) => animator.SetBool(parameter, true);

    public void SetOff(string parameter) => animator.SetBool(parameter, false);

    public void Toggle(string parameter) => animator.SetBool(parameter, !animator.GetBool(parameter));
}
