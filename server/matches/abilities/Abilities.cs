using vantrel.server.cards.rules;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.abilities;

/// <summary>What sets abilities off.</summary>
internal static class Abilities
{
    /// <summary>Begins a spell or ability that nothing has to wait for any more.</summary>
    public static void CarryOut(this Match match, Deed deed)
    {
        match.Open(new AbilityHappens(deed.Source, deed.Line));
        match.Do(new CarryOut(deed, 0));
    }

    /// <summary>Something happened to a unit or by it: sets off what stands on it and on what it carries.</summary>
    public static void SetOff(this Match match, Trigger trigger, CardInPlay unit)
    {
        setOff(match, trigger, unit, Entity.None);

        foreach (var card in match.InPlay)
        {
            if (card.Bearer == unit.Entity)
            {
                setOff(match, trigger, card, Entity.None);
            }
        }
    }

    /// <summary>"When played" of a card that isn't in play itself, such as a power card.</summary>
    public static void SetOffPlayed(this Match match, Entity card, int owner)
    {
        foreach (var line in match.CardOf(card).Lines)
        {
            if (line.When == Trigger.Played)
            {
                match.Waiting.Add(new Deed(card, owner, line), int.MaxValue);
            }
        }
    }

    /// <summary>Something happened to a player: sets off what stands on their cards in play.</summary>
    /// <param name="by">The other unit that it is about.</param>
    public static void SetOff(this Match match, Trigger trigger, int seat, Entity by = default)
    {
        foreach (var card in match.InPlay)
        {
            if (card.Owner == seat && (by == Entity.None || (card.Entity != by && card.Bearer != by)))
            {
                setOff(match, trigger, card, by);
            }
        }
    }

    private static void setOff(Match match, Trigger trigger, CardInPlay card, Entity by)
    {
        if (card.IsSilenced)
        {
            return;
        }

        foreach (var line in card.Printed.Lines)
        {
            if (line.When == trigger && isDue(card, line))
            {
                match.Waiting.Add(card.DeedFor(line) with { It = by == Entity.None ? [] : [by] }, card.Arrival);
            }
        }
    }

    private static bool isDue(CardInPlay card, Line line)
    {
        if (line.Every == 1)
        {
            return true;
        }

        card.Counted = (card.Counted + 1) % line.Every;
        return card.Counted == 0;
    }

    public static Deed DeedFor(this CardInPlay card, Line line) => new(card.Entity, card.Owner, line) { This = card.This, Keywords = card.Keywords };
}
