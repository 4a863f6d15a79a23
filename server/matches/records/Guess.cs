using vantrel.server.matches.state;

namespace vantrel.server.matches.records;

/// <summary>What a player makes of their enemy's hidden cards.</summary>
internal static class Guess
{
    /// <summary>The rest of the theme deck that has most of what they have seen so far.</summary>
    public static IEnumerable<Printed> CardsOf(Match match, Player enemy, List<Entity> unseen)
    {
        if (unseen is not [var any, ..])
        {
            return [];
        }

        var all = match.CardOf(any).All;
        var seen = match.InPlay.Where(card => card.Owner == enemy.Seat).Select(card => card.Entity).Concat(enemy.Void).Concat(enemy.PowerCards)
            .CountBy(card => match.CardOf(card).Card.Number).ToDictionary();
        List<Printed> rest = [];
        var most = -1;

        // Those that fit as well are as likely.
        foreach (var deck in match.Dice.Shuffled(all.Set.Decks))
        {
            if (deck.Cards.Sum(pile => Math.Min(pile.Count, seen.GetValueOrDefault(pile.Card.Number))) is var known && known > most)
            {
                most = known;
                rest = [.. deck.Cards.SelectMany(pile => Enumerable.Repeat(
                    all[pile.Card.Number], Math.Max(0, pile.Count - seen.GetValueOrDefault(pile.Card.Number))))];
            }
        }

        // A set without decks gives no hint, so it is as if they knew the cards, but not where they are.
        var guessed = match.Dice.Shuffled(rest.Count > 0 ? rest : unseen.ConvertAll(match.CardOf));
        return Enumerable.Range(0, unseen.Count).Select(i => guessed[i % guessed.Count]);
    }
}
