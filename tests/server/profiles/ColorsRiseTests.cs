/*
 * Plays a match by hand on a local server, lets ann resign once round 6 is reached, and compares
 * the colour points of her account before and after.
 */
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.profiles;

namespace vantrel.server.tests.profiles;

public sealed class ColorsRiseTests
{
    /// <summary>Otherwise colours would rise the quickest by giving up one match after the other.</summary>
    [Fact]
    public async Task WhoeverGivesUpEarly_GetsOnLessThanWhoeverPlays()
    {
        using var server = LocalServer.Start();
        using var player = await Playing.Join(server, "ann", 1);
        var ann = server.Accounts.Find("ann")!;
        var before = points();
        await player.Queue("Kindling");
        await player.HearOf("MatchFound");
        var (live, seat) = server.Matches.Of(ann)!.Value;
        live.Post(() =>
        {
            // Both seats are decided for here, whichever has a decision open, so nobody else has
            // to answer. One of the two must have a decision waiting until round 6 is reached.
            while (live.Table.Match.Round < 6)
            {
                var next = live.Table.Match.DecisionOf(0) ?? live.Table.Match.DecisionOf(1)!;
                live.Table.DecideFor(next.Seat, next);
            }

            live.Table.ResignMatch(seat);
        });
        await player.ListenToTheEnd();
        Assert.Equal(75, points() - before);

        int points() => Enum.GetValues<Color>().Sum(color => ann.Read<int>(ColorLadder.AttributeOf(color)));
    }
}
