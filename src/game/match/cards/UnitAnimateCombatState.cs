using vantrel.match.state;
using vrk.core.match;
using vrk.core.services;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it whether a unit attacks or blocks.</summary>
public sealed class UnitAnimateCombatState : Subscriber<EntityComponent>
{
    private static readonly int attacking = Animator.HashOf("Attacking");
    private static readonly int defending = Animator.HashOf("Defending");

    private AnimationMatchData? match;

    protected override void update()
    {
        if (Model is { } unit && (match.Exists() || Finder.TryFind(out match)) && match.Initialized)
        {
            var animator = Object.GetComponent<Animator>()!;
            animator.SetBool(attacking, match.AttackEffects.IsAttacking(unit.EntityID));
            animator.SetBool(defending, match.AttackEffects.IsDefending(unit.EntityID));
        }
    }
}
