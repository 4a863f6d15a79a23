using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.hints;

/// <summary>Tells the animator beside it whether something holds for a card, when that changes.</summary>
public abstract class AnimateEntityFlag(string defaultName) : Subscriber<EntityComponent>
{
    [Authored]
    private string paramName = defaultName;

    private Animator animator = null!;
    private int parameter;
    private bool? shown;

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void onEnable() => shown = null;

    protected override void start() => (animator, parameter) = (this.GetComponentOrThrow<Animator>(), Animator.HashOf(paramName));

    protected override void update()
    {
        var holds = Model is { } entity && applies(entity);

        if (holds != shown)
        {
            shown = holds;
            animator.SetBool(parameter, holds);
        }
    }

    protected abstract bool applies(EntityComponent entity);
}
