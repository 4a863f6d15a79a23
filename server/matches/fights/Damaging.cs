using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.fights;

/// <summary>What damage does, wherever it comes from.</summary>
internal static class Damaging
{
    /// <param name="by">The ability that does it, if it is none of a fight: whoever has died meanwhile deals damage as they did in life.</param>
    /// <returns>Whether any damage was dealt.</returns>
    public static bool Hit(this Match match, Entity source, Entity to, int amount, Deed? by = null)
    {
        var card = match.Find(to);

        if (amount <= 0 || (card is null && !to.IsPlayer))
        {
            return false;
        }

        var keywords = by is not null && match.Find(source) is null ? by.Keywords : match.KeywordsOf(source);
        var kills = card is null ? hurt(match, match.Players[to.Seat], amount) : hurt(card, keywords, amount);
        match.Report?.Tell(new Damage(source, to, amount, kills));
        match.Report?.LookAt(to);

        if (keywords.Has(Keywords.Lifesteal))
        {
            var owner = by?.Owner ?? (source.IsPlayer ? source.Seat : match.Find(source)!.Owner);
            match.GainHealth(owner, amount, new LifeStolen(source, owner, amount));
        }

        match.Report?.Tell(Over.Instance);
        return true;
    }

    /// <summary>What a card in play can do, or a player by their relic weapon.</summary>
    public static Keywords KeywordsOf(this Match match, Entity fighter) =>
        (fighter.IsPlayer ? match.RelicWeaponOf(fighter.Seat) : match.Find(fighter))?.Keywords ?? Keywords.None;

    private static bool hurt(CardInPlay card, Keywords by, int amount)
    {
        card.Health -= amount;

        if (card.IsUnit)
        {
            card.IsDoomed |= by.Has(Keywords.Deadly);
            card.Withered += by.Has(Keywords.Wither) ? 1 : 0;
        }

        return card.WillDie;
    }

    /// <summary>Armor goes first, that of the relic weapon last: without any, the weapon breaks.</summary>
    private static bool hurt(Match match, Player player, int amount)
    {
        var armor = Math.Min(amount, player.Armor);
        player.Armor -= armor;
        amount -= armor;

        if (match.RelicWeaponOf(player.Seat) is { } weapon)
        {
            armor = Math.Min(amount, weapon.Health);
            weapon.Health -= armor;
            amount -= armor;
        }

        player.Health -= amount;
        return player.Health <= 0;
    }
}
