/*
 * Deals the first hands and handles the answers to them, until the first turn can start. Do
 * arranges both sides, deals to each player and asks both. Answered then runs for one player at a
 * time: a redraw puts the hand back, deals anew and may ask again, while a kept hand waits for the
 * other player. Whoever settles last sets off the stacking of both decks and StartTurn.
 */
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.matches.turns;

/// <summary>Both players get their first hands, and decide at the same time whether to keep them.</summary>
internal sealed record Opening(MatchSetup Setup) : Step
{
    public const int MostRedraws = 2;

    private const int firstHand = 7;
    private const int lastHand = 6;
    private const int mostShuffles = 20;
    private static readonly (int Least, int Most) usualPower = (2, 5);

    /// <summary>How many cards a hand has that was drawn after so many others.</summary>
    public static int CardsAfter(int redraws) => redraws == MostRedraws ? lastHand : firstHand;

    public override void Do(Match match)
    {
        // Without a first player in the setup, the dice choose.
        match.Active = Setup.First ?? match.Dice.Roll(2);

        foreach (var (seat, side) in new[] { Setup.One, Setup.Other }.Index())
        {
            match.Arrange(seat, side);
        }

        match.Report?.Tell(new MatchBegan(match.Active));

        foreach (var player in match.Players)
        {
            match.Report?.Tell(new HandDealt(player.Seat));
            deal(match, player, CardsAfter(0), usualPower);
            match.Report?.Tell(Over.Instance);
            ask(match, player);
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        var player = match.Players[decision.Seat];

        if (answer.Moves[0].Act == Act.Redraw)
        {
            // Counted before the deal, because the size of the new hand depends on it: 7 cards
            // after one redraw, 6 after the second.
            player.Redraws++;
            match.Report?.Tell(new HandRedrawn(player.Seat));
            putBack(match, player);

            deal(match, player, CardsAfter(player.Redraws), Setup.HasGoodSecondHands ? (3, 4) : usualPower);
            match.Report?.Tell(Over.Instance);

            // After the second redraw nothing is asked, and the hand counts as kept.
            if (player.Redraws < MostRedraws)
            {
                ask(match, player);
                return;
            }
        }

        match.Report?.Tell(new HandKept(player.Seat));

        // A player who redrew and was asked again still has a decision here, so the block runs
        // only once both have settled.
        if (match.DecisionOf(1 - player.Seat) is null)
        {
            foreach (var both in match.Players)
            {
                // Any earlier, a redraw would shuffle these cards in, and they could turn up in a
                // first hand.
                match.StackDeck(both.Seat, both.Seat == 0 ? Setup.One : Setup.Other);
                match.Report?.Tell(new HandTaken(both.Seat));

                foreach (var card in both.Hand)
                {
                    match.Report?.Tell(new Moved(card, both.Seat, Place.FirstHand, Place.Hand));
                }

                match.Report?.Tell(Over.Instance);
            }

            match.Do(new StartTurn(match.Active));
        }
    }

    private void ask(Match match, Player player) => match.Ask(this, new Decision(
        player.Seat, Question.Redraw, [new(Act.Keep, player.Entity), new(Act.Redraw, player.Entity)]) { Amount = player.Redraws + 1 });

    /// <summary>Nobody can follow them into the deck, so they are others from now on.</summary>
    private static void putBack(Match match, Player player)
    {
        foreach (var card in player.Hand)
        {
            match.Report?.Tell(new Moved(card, player.Seat, Place.FirstHand, Place.Deck));
            player.Deck.Add(match.Make(match.CardOf(card)));
        }

        player.Hand.Clear();
    }

    /// <param name="power">How many cards of the hand give power, at least and at most.</param>
    private static void deal(Match match, Player player, int count, (int Least, int Most) power)
    {
        var tries = 0;

        // Shuffles until the last cards of the deck, which are the ones drawn below, hold a
        // fitting number of power cards. With bounds of 2 and 5, a hand with one power card means
        // another shuffle. The 20th shuffle stands unchecked, so a deck that cannot fit still ends
        // the loop.
        do
        {
            match.Dice.Shuffle(player.Deck);
        }
        while (++tries < mostShuffles && player.Deck.TakeLast(count).Count(card => match.CardOf(card).Kind == cards.CardKind.Power) is var given
            && (given < power.Least || given > power.Most));

        match.Report?.Tell(new Shuffled(player.Seat));

        // The deck must hold at least this many cards, since reading the last of an empty list
        // throws.
        for (; count > 0; count--)
        {
            var card = player.Deck[^1];
            player.Deck.RemoveAt(player.Deck.Count - 1);
            player.Hand.Add(card);
            match.Report?.Tell(new Moved(card, player.Seat, Place.Deck, Place.FirstHand));
        }
    }
}
