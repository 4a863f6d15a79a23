using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it whether something holds for a unit, when its data change. Animators that don't show it don't matter.</summary>
public abstract class AnimateUnitFlag<T>(string defaultName) : VersionedSubscriber<T>
    where T : class, IVersionedModel
{
    [Authored]
    private string animationParamName = defaultName;

    private Animator animator = null!;

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    protected override void dirtyUpdate()
    {
        if (animator.HasParameter(animationParamName))
        {
            animator.SetBool(animationParamName, applies(Model!));
        }
    }

    protected abstract bool applies(T model);
}
