/*
 * Turns the state of the current fights and a unit's keywords into animator flags. The model is
 * the unit's card text; modelChanged finds the entity that belongs to it, and dirtyUpdate asks the
 * match's attack effects about that entity's ID.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it how a unit stands in a fight, and whether it or whom it blocks has to be blocked.</summary>
public sealed class AnimateUnitCombatState : VersionedSubscriber<CardTextLookup>
{
    private const string tauntKeyword = "BattleSkillH";

    private Animator animator = null!;
    private AnimationMatchData match = null!;
    private EntityComponent? unit;

    /// <summary>
    /// Fights change without the card text changing, so their version counts too. It reads the
    /// match that start looks up.
    /// </summary>
    protected override ulong version => base.version + match.AttackEffects.Version;

    protected override void start() => (animator, match) = (this.GetComponentOrThrow<Animator>(), AnimationMatchData.Find());

    protected override void modelChanged() => unit = Model!.TryGetOne<EntityComponent>();

    protected override void dirtyUpdate()
    {
        if (unit is null)
        {
            // Text without an entity has no part in fights; the flags stay as they are.
            return;
        }

        var fights = match.AttackEffects;
        var id = unit.EntityID;
        var (attacks, blocked) = (fights.IsAttacking(id), fights.IsBlocked(id));
        var berserks = fights.IsAttackingAnyWithSpecialType(id, CombatEffectType.berserk);
        // The keyword counts only during an attack, and not in one of the berserk or killer type.
        // Such an attacker that gets blocked keeps isTauntAttacker but loses
        // isUnblockedTauntAttacker.
        var taunts = attacks && !berserks && !fights.IsAttackingAnyWithSpecialType(id, CombatEffectType.killer) && hasTaunt(Model);
        set("isUnblockable", Model!.Keywords.HasKeyword("Unblockable"));
        set("isAttacking", attacks);
        set("isDefending", fights.IsDefending(id));
        set("isBlocked", blocked);
        set("isBerserking", berserks);
        set("isTauntAttacker", taunts);
        set("isUnblockedTauntAttacker", taunts && !blocked);
        set("isBlockingTauntAttacker", fights.DefenderPairs.Any(
            pair => pair.Defender == id && hasTaunt(match.Entities?.Find(pair.Attacker)?.TryGetOne<CardTextLookup>())));
    }

    /// <summary>
    /// Null text, as from an attacker that can't be found, counts as not having the keyword.
    /// </summary>
    private static bool hasTaunt(CardTextLookup? text) => text?.Keywords.HasKeyword(tauntKeyword) == true;

    /// <summary>
    /// Skips parameters that the animator lacks, so differing animators can share this component.
    /// </summary>
    private void set(string parameter, bool value)
    {
        if (animator.HasParameter(parameter))
        {
            animator.SetBool(parameter, value);
        }
    }
}
