/*
 * Reads from the match's attack effects what a unit does in combat and passes it to the animator
 * as booleans. The animator and the effects are fetched once in start, and version and dirtyUpdate
 * rely on them afterwards. Each update writes both the attacking and the defending parameters, so
 * those that no longer apply are turned off again.
 */
using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it whether a unit attacks or blocks, and how.</summary>
public sealed class UnitAnimateCombatState : VersionedSubscriber<EntityComponent>
{
    private static readonly int attacking = Animator.HashOf("Attacking");
    private static readonly int attackingWithKiller = Animator.HashOf("AttackingWithKiller");
    private static readonly int berserking = Animator.HashOf("Berserking");
    private static readonly int defending = Animator.HashOf("Defending");
    private static readonly int defendingFromKiller = Animator.HashOf("DefendingFromKiller");
    private static readonly int defendingFromRelicWeapon = Animator.HashOf("DefendingFromRelicWeapon");

    private Animator animator = null!;
    private AttackEffects fights = null!;

    /// <summary>
    /// Leaves out base.version, as the update takes only the unit's ID from the model and the rest
    /// from the fights.
    /// </summary>
    protected override ulong version => fights.Version;

    protected override void start()
    {
        animator = Object.GetComponent<Animator>()!;
        fights = AnimationMatchData.Find().AttackEffects;
    }

    protected override void dirtyUpdate()
    {
        var unit = Model!.EntityID;
        var attacks = fights.IsAttacking(unit);
        // Killer replaces the plain attack, while berserk is added to it: a unit with both types
        // sets only AttackingWithKiller, one with berserk alone sets Attacking and Berserking.
        var isKiller = attacks && fights.IsAttackingAnyWithSpecialType(unit, CombatEffectType.killer);
        set(attacking, attacks && !isKiller);
        set(attackingWithKiller, isKiller);
        set(berserking, attacks && !isKiller && fights.IsAttackingAnyWithSpecialType(unit, CombatEffectType.berserk));

        var defends = fights.IsDefending(unit);
        var fromKiller = defends && fights.IsDefendingAnyWithSpecialType(unit, CombatEffectType.killer);
        // Killer goes before a relic weapon, so a defender has exactly one of its three parameters
        // set.
        var fromWeapon = defends && !fromKiller && fights.IsDefendingAnyWithSpecialType(unit, CombatEffectType.relicweapon);
        set(defending, defends && !fromKiller && !fromWeapon);
        set(defendingFromKiller, fromKiller);
        set(defendingFromRelicWeapon, fromWeapon);
    }

    private void set(int parameter, bool value)
    {
        // Most animators show only some of it.
        if (animator.HasParameter(parameter))
        {
            animator.SetBool(parameter, value);
        }
    }
}
