/*
 * Moves cards from deck to hand and shuffles decks, telling the report, if there is one, what
 * happened.
 */
using vantrel.server.matches.happenings;

namespace vantrel.server.matches.plays;

internal static class Drawing
{
    /// <summary>Who must draw from an empty deck loses.</summary>
    public static void Draw(this Match match, int seat, int count)
    {
        match.Report?.Tell(new Draw(seat));

        // The last card of the list is the top. With two cards left and a count of three, two are
        // drawn and the third pass ends the match in favour of the other seat.
        for (; count > 0 && match.Result is null; count--)
        {
            if (match.Players[seat].Deck is [.., var top])
            {
                match.Draw(seat, top);
            }
            else
            {
                match.End(1 - seat, Ending.EmptyDeck);
            }
        }

        match.Report?.Tell(Over.Instance);
    }

    public static void Draw(this Match match, int seat, Entity card)
    {
        match.Players[seat].Deck.Remove(card);
        match.Players[seat].Hand.Add(card);
        match.Report?.Tell(new Moved(card, seat, Place.Deck, Place.Hand));
    }

    public static void Shuffle(this Match match, int seat)
    {
        match.Dice.Shuffle(match.Players[seat].Deck);
        match.Report?.Tell(new Shuffled(seat));
    }
}
