using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.events;

/// <summary>What follows after each effect before anything else can happen: deaths, and the end of the match.</summary>
internal static class Settling
{
    public static void Settle(Match match)
    {
        do
        {
            Bonuses.Count(match);
            match.Report?.LookAround();
        }
        while (bury(match));

        var (first, second) = (match.Players[0].Health <= 0, match.Players[1].Health <= 0);

        if (first || second)
        {
            match.End(first && second ? null : first ? 1 : 0, Ending.Health);
        }
    }

    /// <summary>All units without health die together, and what has been broken breaks.</summary>
    /// <returns>Whether there were any: others can die for lack of them.</returns>
    private static bool bury(Match match)
    {
        List<CardInPlay>? dying = null;

        foreach (var card in match.InPlay)
        {
            if (card.IsDying && !hasSecondWind(match, card))
            {
                (dying ??= []).Add(card);
            }
        }

        if (dying is null)
        {
            return false;
        }

        match.Report?.Tell(new Deaths());

        // They see each other die.
        foreach (var card in dying)
        {
            match.SetOff(Trigger.Dies, card);

            if (card.IsUnit)
            {
                match.SetOff(Trigger.OtherUnitDies, card.Owner, card.Entity);
            }
        }

        foreach (var card in dying)
        {
            // What a dead unit carried is gone with it, even if it was to break by itself.
            if (match.Find(card.Entity) is not null)
            {
                match.Report?.Tell(new Death(card.Entity));
                match.Leave(card, Place.Void);
                match.Report?.Tell(Over.Instance);
            }
        }

        match.Report?.Tell(Over.Instance);

        foreach (var card in dying)
        {
            takeRevenge(match, card);
        }

        return true;
    }

    private static bool hasSecondWind(Match match, CardInPlay unit)
    {
        if (!unit.HasSecondWind)
        {
            return false;
        }

        unit.Used |= Keywords.SecondWind;
        unit.IsDoomed = false;
        unit.Health = unit.MaxHealth;
        match.Report?.Tell(new SecondWind(unit.Entity));
        return true;
    }

    /// <summary>Once, a dead unit returns to its owner's hand.</summary>
    private static void takeRevenge(Match match, CardInPlay unit)
    {
        if (unit.IsUnit && unit.Keywords.Has(Keywords.Revenge) && !unit.Printed.IsToken && !match.Revenged.Contains(unit.Entity))
        {
            match.Revenged.Add(unit.Entity);
            match.Report?.Tell(new Revenge(unit.Entity));
            match.TakeFromPile(unit.Entity, unit.Owner);
            match.Report?.Tell(Over.Instance);
        }
    }
}
