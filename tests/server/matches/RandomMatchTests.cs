using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.text;

namespace vantrel.server.tests.matches;

/// <summary>Players who choose by chance among all that they are offered, with all theme decks.</summary>
public sealed class RandomMatchTests
{
    private const int matches = 1000;

    [Fact]
    public void Matches_EndAndLoseNoCard() => Parallel.For(0, matches, seed =>
    {
        var match = Match.Begin(SetupOf((ulong)seed));
        var dice = new Dice((ulong)seed);

        for (var answers = 0; match.Result is null; answers++)
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            var answer = Chance.Answer(decision, ref dice);

            if (!match.Answer(decision.Seat, answer) || answers > 5000)
            {
                Assert.Fail($"{answer} is refused, or there is no end: {match.Record}");
            }

            Consistency.Check(match);
        }
    });

    internal static MatchSetup SetupOf(ulong seed)
    {
        var decks = CardSet.Shipped.Decks;
        var both = (int)(seed % (ulong)(decks.Count * decks.Count));
        return new MatchSetup(seed, cardsOf(decks[both / decks.Count]), cardsOf(decks[both % decks.Count]));
    }

    private static Printed[] cardsOf(ThemeDeck deck) =>
        [.. deck.Cards.SelectMany(pile => Enumerable.Repeat(Printings.Of(CardSet.Shipped)[pile.Card.Number], pile.Count))];
}
