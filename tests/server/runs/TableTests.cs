/*
 * Tests the picking of cards at a draft table, the decks built from them, and how hard the
 * opponents in runs are. `begin` deals a table from a seed, and `play` picks for the first seat
 * until the table is over, while `Table.Pick` sees to the other seats. `Pool.BestDeck` makes decks
 * of the picks, and `Trials.Play` lets two players fight with them. The tests of strength accept a
 * range of results, so a change to cards, taste or computer players can move them out of it.
 */
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.matches.computer;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.runs;
using vantrel.server.runs.table;

namespace vantrel.server.tests.runs;

public sealed class TableTests
{
    private static readonly Printings all = Printings.Of(ContentSet.Shipped.Get<Edition>().Set);

    [Fact]
    public void EachCardOfAllPacks_IsPickedOnce_AndTheSameBeginningEndsInTheSameWay()
    {
        var table = begin(5);
        // The packs of the open round and of the closed ones together are all that was dealt. Both
        // sides are sorted, so only which cards there are counts, with their copies, and not who
        // took them.
        var cards = table.Closed.Append(table.Open).SelectMany(static round => round.SelectMany(static pack => pack)).Order().ToArray();
        Assert.Equal(Table.Seats * 4 * Table.PackSize, cards.Length);

        var picks = play(table, new Taste(1)).Picks;
        Assert.Equal(cards, picks.SelectMany(static seat => seat).Order());
        Assert.All(picks, static seat => Assert.Equal(4 * Table.PackSize, seat.Length));
        // Table and taste are both made anew from the same seeds, so this run shares nothing with
        // the one before but its beginning.
        Assert.Equal(picks, play(begin(5), new Taste(1)).Picks);
    }

    /// <summary>Nobody has one in a draft.</summary>
    [Fact]
    public void CardsThatNeedAMarket_AreInNoPack()
    {
        // Ten tables, from seeds 0 to 9, since one alone could lack such cards by luck.
        var dealt = Enumerable.Range(0, 10).Select(begin).SelectMany(static table => table.Closed.Append(table.Open)).SelectMany(static round => round);
        Assert.DoesNotContain(dealt.SelectMany(static pack => pack), static card => all.Find(card)!.Card.FetchesFromMarket);
    }

    /// <summary>Otherwise opponents in a draft would be no match for anybody who can read.</summary>
    [Fact]
    public void TasteBeatsChance()
    {
        var trials = Trials.Play(
            240,
            static i =>
            {
                var table = play(begin(i), taste: null);
                // Seat 0 has picked by chance and plays second. Its opponent comes from seats 1 to
                // 7 in turn: trial 0 takes seat 1, trial 6 seat 7, and trial 7 seat 1 again.
                return new MatchSetup((ulong)i, deck(table, 1 + (i % 7)), deck(table, 0));
            },
            static seed => new Computer(TimeSpan.Zero, seed),
            static seed => new Computer(TimeSpan.Zero, ~seed));
        // The share won by decks picked with taste. The upper bound fails too if picking by chance
        // becomes hopeless.
        Assert.InRange(trials.Wins, 0.6, 0.95);

        static PlayerSetup deck(Table table, int seat) => new(Pool.BestDeck([.. table.Picks[seat].Select(id => all.Find(id)!)]).Deck);
    }

    [Fact]
    public void Deck_HasNoMoreCopiesOfACardThanCanBePlayed()
    {
        Printed[] cards = [.. all.Set.Cards.Select(static card => all[card.Number]).Where(static card => card.Kind == CardKind.Unit).Take(40)];
        var favorite = cards.MaxBy(Taste.WorthOf)!;
        // The favorite is in the pool 21 times, once among the units and 20 times on top. Only 8
        // copies may go in, so the other 37 of the 45 cards have to be different ones, however
        // much less they are worth.
        var (deck, _) = Pool.BestDeck([.. cards, .. Enumerable.Repeat(favorite, 20)]);
        Assert.Equal((45, 8), (deck.Count, deck.Count(card => card == favorite)));
    }

    /// <summary>How far somebody new gets the first time: most meet the fourth opponent, and few beat the last, who thinks in real runs.</summary>
    [Fact]
    public void FirstRuns_AreNeitherOverAtOnce_NorWon()
    {
        var people = ContentSet.Shipped.Get<RunBook>().People;
        PlayerSetup[] own = [.. all.Set.Decks.Where(static deck => deck.IsStarter).Select(static deck => PlayerSetup.Of(deck, all.Set))];
        var wins = Enumerable.Range(0, 200).AsParallel().Select(run =>
        {
            var (won, lost) = (0, 0);

            // A run ends with the second loss or when everybody is beaten.
            for (var match = 0; won < people.Count && lost < 2; match++)
            {
                // Each match has a seed of its own: the third match of run 4 gets 402. The number
                // of wins so far chooses the opponent and their health.
                var setup = new MatchSetup(
                    (ulong)((100 * run) + match), own[run % own.Length], PlayerSetup.Of(people[won].Deck, all.Set) with { Health = Steps.HealthAt(won) });
                // One match, which counts as lost unless the newcomer wins it. `Math.Max` makes
                // even an opponent who would overlook nothing overlook at least 1.
                var hasWon = Trials.Play(
                    1, _ => setup, _ => new Newcomer(setup.Seed),
                    _ => new Computer(TimeSpan.Zero, setup.Seed, Math.Max(1, Steps.SkillAt(won).Overlooks))).Won > 0;
                (won, lost) = (won + (hasWon ? 1 : 0), lost + (hasWon ? 0 : 1));
            }

            return won;
        }).ToArray();
        // Three wins lead to the fourth opponent, which 90 to 140 of the 200 runs have to reach.
        // At most 40 may beat everybody.
        Assert.InRange(wins.Count(static won => won >= 3) / 200.0, 0.45, 0.7);
        Assert.InRange(wins.Count(won => won == people.Count) / 200.0, 0, 0.2);
    }

    private static Table begin(int seed) => Table.Begin(all.Set, ContentSet.Shipped.Get<Economy>().Packs, [1, 1, 1, 1], new Random(seed));

    /// <param name="table">Before the first pick.</param>
    /// <param name="taste">Of whoever has the first seat; by chance if there is none.</param>
    private static Table play(Table table, Taste? taste)
    {
        // The seed is fixed, so picks by chance are the same each time for the same table.
        var random = new Random(1);

        while (!table.IsOver)
        {
            var offer = table.OfferTo(0);
            // `Pick` returns the table to go on with; without the assignment the loop would not
            // end. If there is no taste, the whole chain before `??` is null and a random card of
            // the offer is taken.
            table = table.Pick(
                0, taste?.Pick([.. offer.Select(id => all.Find(id)!)], [.. table.Picks[0].Select(id => all.Find(id)!)]).Card.ID ?? random.GetItems(offer, 1)[0],
                all);
        }

        return table;
    }
}
