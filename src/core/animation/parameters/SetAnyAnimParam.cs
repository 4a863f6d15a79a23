using vrk.engine.animation;

namespace vrk.core.animation.parameters;

/// <summary>Lets events in content files set any parameter of some animators. Those that lack it are passed over.</summary>
public sealed class SetAnyAnimParam : Component
{
    /// <summary>If there are none, that on the same object.</summary>
    [Authored]
    private Animator[] animators = [];

    public void Event_SetBoolTrue(string name) => each(name, static (animator, hash) => animator.SetBool(hash, true));

    public void Event_SetBoolFalse(string name) => each(name, static (animator, hash) => animator.SetBool(hash, false));

    public void Event_ToggleBoolValue(string name) => each(name, static (animator, hash) => animator.SetBool(hash, !animator.GetBool(hash)));

    public void Event_SetTrigger(string name) => each(name, static (animator, hash) => animator.SetTrigger(hash));

    public void Event_ResetTrigger(string name) => each(name, static (animator, hash) => animator.ResetTrigger(hash));

    protected override void OnCreated() => animators = animators.Length > 0 ? animators : [this.GetComponentOrThrow<Animator>()];

    private void each(string name, Action<Animator, int> change)
    {
        var hash = Animator.HashOf(name);

        foreach (var animator in animators)
        {
            if (animator.Exists() && animator.Object.ActiveInHierarchy && animator.HasParameter(hash))
            {
                change(animator, hash);
            }
        }
    }
}
