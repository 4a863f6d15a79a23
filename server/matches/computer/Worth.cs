using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>
/// What things are worth, in the points by which cards are balanced: a unit has one for each strength and health, a power of a
/// spell is worth two.
/// </summary>
internal static class Worth
{
    public const double Victory = 150;

    // The last power cards are hardly ever of use.
    private const int enoughPower = 7;

    private static readonly (Keywords Keyword, double Points)[] keywords =
    [
        (Keywords.Quickdraw, 1), (Keywords.Overwhelm, 1), (Keywords.Endurance, 1), (Keywords.Taunt, 1), (Keywords.Defiant, 1),
        (Keywords.Warcry, 1), (Keywords.Wither, 1), (Keywords.Reckless, -1), (Keywords.Lifesteal, 1.5), (Keywords.Flying, 1.5),
        (Keywords.Deadly, 2), (Keywords.Revenge, 2), (Keywords.Unblockable, 2.5),
    ];

    private static readonly (Keywords Keyword, double Points)[] helpingOnce = [(Keywords.Aegis, 1.5), (Keywords.Killer, 2), (Keywords.SecondWind, 2)];

    /// <summary>How much better a player stands than their opponent.</summary>
    public static double Of(Match match, int seat) => sideOf(match, match.Players[seat]) - sideOf(match, match.Players[1 - seat]);

    public static double Of(CardInPlay card) => card.Printed.Kind switch
    {
        CardKind.Unit or CardKind.Hero => ofUnit(card),
        CardKind.Site => card.Health / 2.0 + 2 * card.Printed.Plans.Where((_, plan) => !card.HasUsed(plan)).Count(),
        CardKind.RelicWeapon => card.Strength + card.Health,

        // What units carry shows in their numbers.
        _ => card.Bearer.IsPlayer ? 2 * card.Printed.Card.Cost : 0,
    };

    /// <summary>Of a card in hand: less than once it is played, and little if it can't be.</summary>
    /// <param name="morePower">How many other power cards the player holds.</param>
    public static double Of(Player player, Printed card, int morePower = 0) => card.Kind == CardKind.Power
        ? player.MaxPower + morePower < enoughPower ? 1.5 : 0.1
        : (card.IsUnit ? Math.Min(0.6 * (card.Card.Strength + card.Card.Health), 3) : Math.Min(2.5 + 0.25 * card.Card.Cost, 4))
            * (player.HasInfluenceFor(card) ? 1 : 0.7);

    /// <summary>Of the last health much more than of the first.</summary>
    public static double OfHealth(int health) => 12 * Math.Log(1 + Math.Max(0, health));

    /// <summary>Of so much damage to a player, armor included.</summary>
    public static double OfDamage(Match match, int seat, int damage)
    {
        var health = match.Players[seat].Health + match.Players[seat].Armor + (match.RelicWeaponOf(seat)?.Health ?? 0);
        return damage < health ? OfHealth(health) - OfHealth(health - damage) : Victory;
    }

    public static double Of(Keywords some, int strength)
    {
        var worth = some.Has(Keywords.DoubleDamage) ? strength : 0.0;

        foreach (var (keyword, points) in keywords)
        {
            worth += some.Has(keyword) ? points : 0;
        }

        return worth;
    }

    /// <summary>Cards are worth their cost. What a unit's numbers leave of it is in its text, if that still happens once it is in play.</summary>
    public static double OfText(Printed unit)
    {
        var goesOn = unit.Shares.Length > 0 || unit.MoreSpellDamage > 0 || unit.LessSpellCost > 0 || unit.FreesSpells;

        for (var i = 0; i < unit.Lines.Count && !goesOn; i++)
        {
            goesOn = unit.Lines[i].When != Trigger.Played;
        }

        return goesOn ? Math.Max(1, 2 * unit.Card.Cost + 1 - unit.Card.Strength - unit.Card.Health - Of(unit.Keywords, unit.Card.Strength)) : 0;
    }

    private static double sideOf(Match match, Player player)
    {
        var worth = OfHealth(player.Health + player.Armor)
            + 3 * Math.Min(player.MaxPower, enoughPower) + 0.8 * Math.Max(0, player.MaxPower - enoughPower)
            + 2 * player.NextUnitBonus;

        for (var (i, power) = (0, 0); i < player.Hand.Count && match.Result is null; i++)
        {
            var card = match.CardOf(player.Hand[i]);
            worth += Of(player, card, power);
            power += card.Kind == CardKind.Power ? 1 : 0;
        }

        foreach (var card in match.InPlay)
        {
            worth += card.Owner == player.Seat ? Of(card) : 0;
        }

        return worth;
    }

    private static double ofUnit(CardInPlay unit)
    {
        var worth = unit.Strength + unit.MaxHealth + Of(unit.Keywords, unit.Strength) + (unit.IsSilenced ? 0 : OfText(unit.Printed));

        foreach (var (keyword, points) in helpingOnce)
        {
            worth += unit.CanUse(keyword) ? points : 0;
        }

        return unit.IsStunned ? worth - unit.Strength / 2.0 : worth;
    }
}
