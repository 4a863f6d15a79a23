using vantrel.match.views;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells an animator whether the opponent looks at the card.</summary>
public sealed class AnimateEntityOpponentInteraction : VersionedSubscriber<OpponentInteractingData>
{
    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Animator? animator;

    [Authored]
    private string boolParamName = "EnemyActivityHL";

    protected override void start() => animator = animator.Exists() ? animator : Object.GetComponent<Animator>();

    protected override void dirtyUpdate() => animator!.SetBool(boolParamName, Model!.OpponentInteracting);
}
