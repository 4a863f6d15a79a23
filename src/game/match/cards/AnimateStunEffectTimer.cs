/*
 * Copies three flags of the stun data to the animator whenever that data changes.
 */
using vantrel.cards.data;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it whether a unit is stunned, and for how long.</summary>
public sealed class AnimateStunEffectTimer : VersionedSubscriber<StunData>
{
    [Authored]
    private string isStunnedAnimParamName = "Stunned";

    [Authored]
    private string isStunFadingAnimParamName = "StunnedFading";

    /// <summary>
    /// The three parameters are set independently, so several can be true at once. Unlike the unit
    /// flags, they are set without asking whether the animator has them, so it needs all three.
    /// </summary>
    [Authored]
    private string isPermaStunnedAnimParamName = "CannotReady";

    private Animator animator = null!;

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    protected override void dirtyUpdate()
    {
        animator.SetBool(isStunnedAnimParamName, Model!.IsStunned);
        animator.SetBool(isStunFadingAnimParamName, Model.IsStunFading);
        animator.SetBool(isPermaStunnedAnimParamName, Model.IsPermanentlyStunned);
    }
}
