using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.plays;

/// <summary>How cards come into play.</summary>
internal static class Arriving
{
    /// <summary>That a player has in play. With one more they choose which one dies.</summary>
    public const int MostUnitsAndSites = 12;

    public static bool HasRoom(this Match match, int seat) => unitsAndSites(match, seat) < MostUnitsAndSites;

    /// <summary>Puts a card into play. "When played" happens wherever it comes from.</summary>
    /// <param name="bearer">Who carries an attachment.</param>
    public static void Arrive(this Match match, Entity card, int owner, Place from, Entity bearer = default)
    {
        if (match.CardOf(card).Kind == CardKind.RelicWeapon && match.RelicWeaponOf(owner) is { } old)
        {
            match.Leave(old, Place.Void);
        }

        var arrived = match.Put(card, owner, bearer);
        match.Report?.Tell(new Moved(card, owner, from, Place.Play, bearer));

        if (arrived.IsUnit)
        {
            getBonus(match, arrived);
            equip(match, arrived);
            match.SetOff(Trigger.OtherUnitPlayed, owner, card);
        }
        else if (match.Find(bearer) is { } unit)
        {
            unit.Renew(arrived.Printed.Keywords);
        }

        match.SetOff(Trigger.Played, arrived);

        if (arrived.Printed.Plans.Count > 0)
        {
            match.Do(new ChoosePlan(card));
        }

        if (unitsAndSites(match, owner) > MostUnitsAndSites)
        {
            match.Do(new GiveOneUp(card));
        }
    }

    /// <summary>A hero around whom a deck is built never comes without what they have learned.</summary>
    private static void equip(Match match, CardInPlay unit)
    {
        var hero = match.Players[unit.Owner].Hero;

        if (hero.Count < 2 || hero[0].Plain != unit.Printed.Plain)
        {
            return;
        }

        match.Report?.Tell(new Creation(unit.Entity));

        foreach (var upgrade in hero.Skip(1))
        {
            match.Arrive(match.Make(upgrade), unit.Owner, Place.Nowhere, unit.Entity);
        }

        match.Report?.Tell(Over.Instance);
    }

    /// <summary>By Warcry.</summary>
    private static void getBonus(Match match, CardInPlay unit)
    {
        var player = match.Players[unit.Owner];

        if (player.NextUnitBonus > 0)
        {
            unit.Give(player.NextUnitBonus, player.NextUnitBonus, Keywords.None, thisTurnOnly: false);
            player.NextUnitBonus = 0;
        }
    }

    private static int unitsAndSites(Match match, int seat)
    {
        var count = 0;

        foreach (var card in match.InPlay)
        {
            count += card.Owner == seat && !card.Printed.IsAttachment ? 1 : 0;
        }

        return count;
    }
}
