/*
 * Tries the rules of a shard by themselves, without server, clock or store: who meets whom, who
 * wins, and how long somebody has for a match. A shard is used as a value: `BeginPart`, `Decide`,
 * `CallLate` and `Finish` return the next one, and the tests go on with that. The dice have fixed
 * seeds and are passed by reference, so one sequence of rolls runs through a test. Seats with a
 * `Run` are people, those without are played by the computer, and several rules here depend on
 * that difference.
 */
using System.Text.Json;
using vantrel.server.matches;
using vantrel.server.tournaments.live;
using vantrel.server.wire;

namespace vantrel.server.tests.tournaments;

public sealed class ShardTests
{
    /// <summary>With one to all seats taken by people, who win by chance, lose by waiting, and give up whenever they like.</summary>
    [Theory]
    [InlineData(Pairing.Bracket, 8, 3)]
    [InlineData(Pairing.Bracket, 16, 4)]
    [InlineData(Pairing.Swiss, 5, 3)]
    [InlineData(Pairing.Swiss, 7, 3)]
    [InlineData(Pairing.Swiss, 8, 3)]
    internal void EveryRoundEnds_WithOneWhoIsTheBest(Pairing pairing, int seats, int parts)
    {
        for (var seed = 0UL; seed < 1000; seed++)
        {
            // Each pass has its own seed, so the rolls of a failing one can be repeated. `now` is
            // just a counter that rises with each decided match.
            var (dice, now) = (new Dice(seed), 0L);
            // The roll starts from 0, so with 8 seats there are 1 to 8 people, and they take the
            // first seats.
            var people = 1 + dice.Roll(seats);
            var shard = new Shard(
                Guid.NewGuid(), Guid.NewGuid(), new LiveRules(pairing, seats, parts),
                [.. Enumerable.Range(0, seats).Select(i => new Seated(Guid.NewGuid(), $"{i}", "") { Run = i < people ? Guid.NewGuid() : null })]);

            while (!shard.IsOver)
            {
                shard = shard.BeginPart(now, ref dice);
                // Counts the seats that play in this part. A bracket halves them, 8, 4, 2 for
                // parts 0, 1, 2; in Swiss pairing all of them stay in, and a match without an
                // opponent counts for one seat.
                Assert.Equal(
                    seats >> (pairing == Pairing.Bracket ? shard.Part : 0),
                    shard.Matches.Where(match => match.Part == shard.Part).Sum(static match => match.Other is null ? 1 : 2));

                // The open matches are copied first, because the body replaces `shard` by one in
                // which fewer are open.
                foreach (var match in shard.Open.ToArray())
                {
                    if (dice.Roll(5) == 0)
                    {
                        // Marks both players of the match as gone, once in five matches; it still
                        // has to be decidable, and the next part has to begin.
                        shard = shard with { Players = [.. shard.Players.Select((player, i) => match.Has(i) ? player with { IsGone = true } : player)] };
                    }

                    // Reading `Other` without a check relies on open matches having two players;
                    // whoever has no opponent isn't among them.
                    var winner = dice.Roll(2) == 0 ? match.Favorite : match.Other!.Value;
                    // Decides the same game twice, the second time for `One`. The first decision
                    // has to stand, whoever it was for.
                    shard = shard.Decide(match.GameID, winner, ++now).Decide(match.GameID, match.One, now);
                    Assert.Equal(winner, shard.Matches.First(one => one.GameID == match.GameID).Winner);
                }
            }

            // Parts count from 0, so after three of them `Part` is 2.
            Assert.Equal(parts, shard.Part + 1);
            // Out are all of them in the end, the winner too, since nobody has a match left to
            // wait for.
            Assert.All(Enumerable.Range(0, seats), player => Assert.True(shard.IsOut(player)));

            if (pairing == Pairing.Bracket)
            {
                Assert.Single(Enumerable.Range(0, seats), player => shard.WinsOf(player) == parts);
                continue;
            }

            // Puts the lower seat first, so that 2 against 5 and 5 against 2 are the same pair. A
            // match without an opponent becomes a pair of one seat with itself, so the check also
            // finds somebody who is left over twice.
            var pairs = shard.Matches.Select(static match => (Math.Min(match.One, match.Other ?? match.One), Math.Max(match.One, match.Other ?? match.One)));
            Assert.Equal(shard.Matches.Count, pairs.Distinct().Count());
            // An odd number leaves one over in each part, so 5 or 7 seats make three such matches
            // in three parts, and 8 seats none.
            Assert.Equal(seats % 2 == 0 ? 0 : parts, shard.Matches.Count(static match => match.Other is null));
        }
    }

    /// <summary>Or the best of a day could close the game, and would have the last round's best prize.</summary>
    [Fact]
    public void WhereNobodyIsThere_ThoseWhomTheComputerPlaysWin()
    {
        var dice = new Dice(1);
        var shard = new Shard(
            Guid.NewGuid(), Guid.NewGuid(), new LiveRules(Pairing.Bracket, 8, 3),
            [.. Enumerable.Range(0, 8).Select(static i => new Seated(Guid.NewGuid(), $"{i}", "") { Run = i < 2 ? Guid.NewGuid() : null })]);

        // Finishes once from before the first part and once from the middle of it, as the people
        // may leave at either point.
        foreach (var begun in (ReadOnlySpan<Shard>)[shard, shard.BeginPart(0, ref dice)])
        {
            var finished = begun.Finish(1, ref dice);
            Assert.Equal((true, 0, 0), (finished.IsOver, finished.WinsOf(0), finished.WinsOf(1)));
        }
    }

    /// <summary>To have no opponent counts as won. Whoever enters and stays away would have a prize each time.</summary>
    [Fact]
    public void WhoeverNeverComes_WinsNothing_WhereSomebodyHasNobodyToPlay()
    {
        var dice = new Dice(1);

        // The one person sits in each of the seven seats in turn, so the result can't hang on
        // which seat is left over.
        for (var own = 0; own < 7; own++)
        {
            var shard = new Shard(
                Guid.NewGuid(), Guid.NewGuid(), new LiveRules(Pairing.Swiss, 7, 3),
                [.. Enumerable.Range(0, 7).Select(i => new Seated(Guid.NewGuid(), $"{i}", "") { Run = i == own ? Guid.NewGuid() : null })]);
            Assert.Equal(0, shard.Finish(1, ref dice).WinsOf(own));
        }
    }

    /// <summary>A draw, or as much health when the time is over, would be a loss by lot.</summary>
    [Fact]
    public void NobodyIsOut_BecauseTheComputerHasDoneAsWell()
    {
        var dice = new Dice(1);
        var shard = new Shard(
            Guid.NewGuid(), Guid.NewGuid(), new LiveRules(Pairing.Bracket, 8, 3),
            [.. Enumerable.Range(0, 8).Select(static i => new Seated(Guid.NewGuid(), $"{i}", "") { Run = i == 7 ? Guid.NewGuid() : null })]);
        // Seat 7 is the only person, so they are the favorite of their match although they sit in
        // the last seat.
        Assert.Equal(7, shard.BeginPart(0, ref dice).Matches.Single(static match => match.Has(7)).Favorite);
    }

    /// <summary>The server reads that when it starts.</summary>
    [Fact]
    public void RoundInWhichSomebodyHasNobodyToPlay_IsReadAsItWasWritten()
    {
        var dice = new Dice(1);
        var shard = new Shard(
            Guid.NewGuid(), Guid.NewGuid(), new LiveRules(Pairing.Swiss, 5, 3),
            [.. Enumerable.Range(0, 5).Select(static i => new Seated(Guid.NewGuid(), $"{i}", ""))]).BeginPart(0, ref dice);
        // Five seats leave one match without an opponent, whose null has to survive. Comparing the
        // two texts shows a written value that got lost in reading.
        var written = Json.Write(shard);
        Assert.Equal(written, Json.Write(JsonSerializer.Deserialize<Shard>(written, Json.Options)!));
    }

    /// <summary>
    /// Neighbours in the list meet first and add up to one more than the size: with 8 it is 1 and
    /// 8, 4 and 5, 3 and 6, 2 and 7. Seeds 1 and 2 stand in different halves, so they can't meet
    /// before the final.
    /// </summary>
    [Theory]
    [InlineData(2, "1 2")]
    [InlineData(4, "1 4 2 3")]
    [InlineData(8, "1 8 4 5 3 6 2 7")]
    [InlineData(16, "1 16 8 9 5 12 4 13 3 14 6 11 7 10 2 15")]
    public void TheBestSeeds_MeetLast(int size, string order) => Assert.Equal(order, string.Join(' ', Shard.SeedOrder(size)));

    /// <summary>The server was off for a while after people had been called.</summary>
    [Theory]
    [InlineData(1, 21)]
    [InlineData(9, 21)]
    [InlineData(12, 19)]
    [InlineData(22, 0)]
    public void WhoeverIsCalledLate_HasTimeForTheirMatch_OrNoneToWasteOnIt(int away, int left)
    {
        const long minute = 60_000;
        var dice = new Dice(1);
        var shard = begin() with { Disappears = 74 * minute };
        shard = shard.BeginPart(0, ref dice).CallLate(shard.BeginPart(0, ref dice).Matches[0].GameID, away * minute);
        // `Due` is a moment, so the moment of the call is taken off. The matches are due at
        // minutes 22, 30, 31 and 22: the first two calls leave the full 21 minutes, the third a
        // shortened 19, and the last none at all instead of a scrap.
        Assert.Equal(left, (shard.Matches[0].Due - (away * minute)) / minute);
    }

    /// <summary>
    /// All eight seats are people here, unlike in most shards above.
    /// </summary>
    private static Shard begin() => new(
        Guid.NewGuid(), Guid.NewGuid(), new LiveRules(Pairing.Bracket, 8, 3),
        [.. Enumerable.Range(0, 8).Select(static i => new Seated(Guid.NewGuid(), $"{i}", "") { Run = Guid.NewGuid() })]);
}
