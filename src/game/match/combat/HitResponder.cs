using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.combat;

/// <summary>Has the animator beside it start back when its unit or player is hit.</summary>
public sealed class HitResponder : Subscriber<EntityComponent>
{
    private static readonly int hit = Animator.HashOf("Hit");
    private static readonly int hitDamage = Animator.HashOf("HitDamage");

    private Animator animator = null!;

    /// <summary>What is shown of a hit may look different by how hard it was.</summary>
    public static void TellDamage(SceneObject? shown, int damage)
    {
        if (shown.Exists() && shown.TryGetComponent(out Animator? animator))
        {
            animator.SetInteger(hitDamage, damage);
        }
    }

    public void Hit(int damage)
    {
        animator.SetInteger(hitDamage, damage);
        animator.SetTrigger(hit);
    }

    protected override void start() => animator = Object.GetComponent<Animator>()!;

    protected override void modelChanged()
    {
        // Units are shown outside of matches, too.
        if (Model is not null && Finder.TryFind(out CardEffectRegistrar? hits))
        {
            hits.Register(Model, this);
        }
    }
}
