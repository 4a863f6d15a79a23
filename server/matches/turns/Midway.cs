using vantrel.server.cards;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.matches.turns;

/// <summary>Begins a match in the middle: with cards in play, and the first player's turn. Nothing on the cards happens for it.</summary>
internal sealed record Midway(MatchSetup Setup) : Step
{
    public override void Do(Match match)
    {
        match.Active = Setup.First ?? match.Dice.Roll(2);

        foreach (var (seat, side) in new[] { Setup.One, Setup.Other }.Index())
        {
            match.Arrange(seat, side);
            match.Dice.Shuffle(match.Players[seat].Deck);
            match.StackDeck(seat, side);
        }

        // First hands are over.
        match.Enter(Phase.Start);
        match.Report?.Tell(new MatchBegan(match.Active));
        match.Do(new StartTurn(match.Active));
    }
}
