/*
 * Works out anew the spell bonuses of both players and the strength, health and keywords of each
 * unit in play. Count first clears the players' totals, then goes through the cards: bonusOf
 * gathers what a unit gets, and apply turns that into its current values. Settling calls it again
 * after every round of deaths, so a bonus whose giver has left disappears by not being counted.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.events;

/// <summary>Adds up what cards in play have beyond their print, and what they give to others as long as they are there.</summary>
internal static class Bonuses
{
    public static void Count(Match match)
    {
        // The loop below only adds, so without this reset each count would pile onto the last.
        foreach (var player in match.Players)
        {
            (player.MoreSpellDamage, player.LessSpellCost, player.HasFreeSpells) = (0, 0, false);
        }

        foreach (var card in match.InPlay)
        {
            if (card.IsUnit)
            {
                apply(card, bonusOf(match, card));
            }

            // Not only units count here: any card in play that isn't silenced helps its owner's
            // spells.
            if (!card.IsSilenced)
            {
                match.Players[card.Owner].MoreSpellDamage += card.Printed.MoreSpellDamage;
                match.Players[card.Owner].LessSpellCost += card.Printed.LessSpellCost;
                match.Players[card.Owner].HasFreeSpells |= card.Printed.FreesSpells;
            }
        }
    }

    private static Bonus bonusOf(Match match, CardInPlay unit)
    {
        var bonus = unit.Gifts;
        bonus.Add(unit.GiftsThisTurn);

        foreach (var card in match.InPlay)
        {
            // Attachments count even if their bearer is silenced.
            if (card.Bearer == unit.Entity)
            {
                bonus.Add(card.Printed.Card.Strength, card.Printed.Card.Health, card.Printed.Keywords);
            }

            foreach (var share in card.IsSilenced ? [] : card.Printed.Shares)
            {
                if (Selecting.Fits(share.With, card.Owner, card.This, unit))
                {
                    bonus.Add(share.Gift.Strength, share.Gift.Health, share.Gift.Keywords.Together());
                }
            }
        }

        return bonus;
    }

    private static void apply(CardInPlay unit, Bonus bonus)
    {
        // Kept because the health below depends on the change since the last count, not on the
        // bonus itself.
        var before = unit.Bonus;
        unit.Bonus = bonus;
        unit.Strength = Math.Max(0, unit.Printed.Card.Strength + bonus.Strength - unit.Withered);
        var keywords = bonus.Keywords | (unit.IsSilenced ? Keywords.None : unit.Printed.Keywords);
        // Only keywords that the unit lacked until now are renewed, so this must come before
        // Keywords is overwritten.
        unit.Renew(keywords & ~unit.Keywords);
        unit.Keywords = keywords;
        unit.MaxHealth = unit.Printed.Card.Health + bonus.Raised - bonus.Lowered;

        // What is raised or lowered now counts for its health too. Once a raise is over, only the maximum falls.
        unit.Health += Math.Max(0, bonus.Raised - before.Raised) - (bonus.Lowered - before.Lowered);
        // A unit with 3 of 3 health that is raised by 2 has 5 of 5. When the raise ends, the
        // maximum is 3 again and health is cut to 3; had it been damaged to 2, it would stay at 2.
        unit.Health = Math.Min(unit.Health, unit.MaxHealth);
    }
}
