/*
 * Supplies the flags for strength, armor, relics and attacks to the base class, which sets them on
 * the animator when the summed version changes. The conditions read the player's stats, status,
 * children and the match's attack effects.
 */
using vantrel.cards;
using vantrel.cards.data;

namespace vantrel.match.hud;

/// <summary>Says how a player is armed, and what the player does with it.</summary>
public sealed class AvatarStatusChildController : AvatarStatusController
{
    private CardStatsData? statsData;

    /// <summary>
    /// The base class asks for this list once, in start, and keeps the delegates. They read the
    /// fields only when called, so another model needs no new list. Without stats the comparisons
    /// with null are false.
    /// </summary>
    protected override (string Name, Func<bool> Applies)[] AnimParams =>
    [
        ("Strength", () => statsData?.Strength > 0 || EntityUtil.HasRelicWeapon(Model)),
        ("Armor", () => statsData?.Armor > 0),
        ("Tiara", hasRelics),
        ("Blades", mayAttack),
        ("IsAttackingDirectly", () => match.AttackEffects.IsAttackingAnyWithSpecialType(Model!.EntityID, CombatEffectType.relicweapon)),
        ("IsDefendingDirectlyRelic", () => match.AttackEffects.IsDefendingAnyWithSpecialType(Model!.EntityID, CombatEffectType.relicweapon)),
    ];

    protected override ulong version => base.version + Versions.Of(statsData) + match.AttackEffects.Version;

    protected override void modelChanged()
    {
        // The base call fetches the status data that hasStatus reads. Both have to be renewed
        // together, or flags would mix two players.
        base.modelChanged();
        statsData = Model!.TryGetOne<CardStatsData>();
    }

    private bool hasRelics()
    {
        foreach (var child in Model!.Children)
        {
            // Abilities are children too, so they are left out; one other child with a card type
            // is enough.
            if (!EntityUtil.IsAbility(child) && child.Has<CardTypeData>())
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Once the opponent's turn ends there is nobody left to attack, though it is still theirs.</summary>
    private bool mayAttack() =>
        Model!.Has<CardStatusData>()
        && statsData?.Strength > 0
        && match.ActivePlayer.Value is { } active && active == Model.OwningPlayerID
        && !(match.CurrentPhase == Phases.EndPhase && Model == match.Player2Entity)
        && (!hasStatus("Exerted") || match.AttackEffects.IsAttacking(Model.EntityID));
}
