/*
 * Takes a snapshot of what can be seen of a player or a card in play, built anew from the match at
 * each call. Report remembers the last one of each entity and compares it with the next by value,
 * so a difference in any property, those set by init included, is told as Changed. Cards get their
 * flags from statusOf, players theirs from the relic weapon.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.state;

namespace vantrel.server.matches.happenings;

/// <summary>What players see of a player or a card in play. Units have no power, players no greatest health.</summary>
internal readonly record struct Look(int Strength, int Health, int MaxHealth, int Armor, Keywords Keywords, Status Status, int UsedPlans)
{
    /// <summary>Of what its ability counts.</summary>
    public int Counted { get; init; }

    public int Power { get; init; }

    public int MaxPower { get; init; }

    public int NextUnitBonus { get; init; }

    public int MoreSpellDamage { get; init; }

    public int LessSpellCost { get; init; }

    public bool HasFreeSpells { get; init; }

    public static Look At(Match match, Player player)
    {
        var weapon = match.RelicWeaponOf(player.Seat);
        // The weapon's health counts as armor: 2 of the player's own and a weapon with 3 show 5.
        var armor = player.Armor + (weapon?.Health ?? 0);
        var status = weapon is not null && player.HasUsedRelicWeapon ? Status.Exerted : Status.None;
        return new Look(weapon?.Strength ?? 0, Math.Max(0, player.Health), 0, armor, Keywords.None, status, 0)
        {
            Power = player.Power,
            MaxPower = player.MaxPower,
            NextUnitBonus = player.NextUnitBonus,
            MoreSpellDamage = player.MoreSpellDamage,
            LessSpellCost = player.LessSpellCost,
            HasFreeSpells = player.HasFreeSpells,
        };
    }

    /// <summary>
    /// Health below zero shows as 0, so a fall from -1 to -4 alone is no change.
    /// </summary>
    public static Look At(Match match, CardInPlay card) => new(
        card.Strength, Math.Max(0, card.Health), Math.Max(0, card.MaxHealth), 0, card.Keywords, statusOf(match, card), card.UsedPlans)
    {
        Counted = card.Counted,
    };

    /// <summary>
    /// A stunned card gets just one of the two stun flags. Fading needs one turn left while its
    /// owner is active, so the look can change with match.Active alone.
    /// </summary>
    private static Status statusOf(Match match, CardInPlay card) =>
        (card.IsExerted ? Status.Exerted : 0)
        | (card.IsDizzy ? Status.Dizzy : 0)
        | (!card.IsStunned ? 0 : card.StunnedTurns == 1 && match.Active == card.Owner ? Status.StunnedFading : Status.Stunned)
        | (card.IsSilenced ? Status.Silenced : 0)
        | (match.Revenged.Contains(card.Entity) ? Status.Revenged : 0)
        | (card.CanUse(Keywords.Aegis) ? Status.Aegis : 0)
        | (card.CanUse(Keywords.Killer) ? Status.Killer : 0)
        | (card.CanUse(Keywords.SecondWind) ? Status.SecondWind : 0);
}

[Flags]
internal enum Status
{
    None,
    Exerted = 1 << 0,
    Dizzy = 1 << 1,
    Stunned = 1 << 2,

    /// <summary>Stunned until the turn is over.</summary>
    StunnedFading = 1 << 3,

    Silenced = 1 << 4,
    Revenged = 1 << 5,

    // Keywords that have yet to help.
    Aegis = 1 << 6,
    Killer = 1 << 7,
    SecondWind = 1 << 8,
}
