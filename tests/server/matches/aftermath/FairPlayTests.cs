/*
 * Tests when FairPlay.Count lets a match bring something, which depends on its length, on earlier
 * play and on how often the same two have met that day. Each test gets its own server and stopped
 * clock, but calls within a test build on each other, so their order matters.
 */
using vantrel.server.accounts;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.telling;
using vantrel.server.quests;
using vrk.testing;

namespace vantrel.server.tests.matches.aftermath;

public sealed class FairPlayTests : IDisposable
{
    private readonly StoppedClock clock = new();
    private readonly LocalServer server;
    private readonly Account ann;
    private readonly Guid ben = Guid.NewGuid();

    public FairPlayTests()
    {
        server = LocalServer.Start(new() { Time = clock });
        server.MakeAccount("ann", "secret", "returning-player");
        ann = server.Accounts.Find("ann")!;
    }

    public void Dispose() => server.Dispose();

    /// <summary>Two windows can let each other win in a few clicks, in whatever way a match can end.</summary>
    [Theory]
    [InlineData("23 23 23 23 23 23 23", "     x ", TestDisplayName = "Friends who let each other win get no more than for playing")]
    [InlineData("300 400 20 60 300 20", "xxxxxx", TestDisplayName = "Whoever plays gets all, also where an opponent gives up")]
    [InlineData("120", "x", TestDisplayName = "A quick match is one")]
    public void Matches_TakeTheirTime(string seconds, string counted) => Assert.Equal(
        counted, string.Concat(seconds.Split(' ').Select(one => counts(ben, TimeSpan.FromSeconds(int.Parse(one))) ? 'x' : ' ')));

    [Fact]
    public void TheSameTwo_BringEachOtherSomething_SoOftenADay()
    {
        // Six minutes are enough for each match by itself, so only the daily limit can refuse one.
        var evening = TimeSpan.FromMinutes(6);
        Assert.Equal(FairPlay.Most, Enumerable.Range(0, FairPlay.Most + 5).Count(_ => counts(ben, evening)));
        // Five matches are refused, but Ann is told only once.
        Assert.Single(server.NotificationsOf("ann"), static one => one.Contains("match.justforfun", StringComparison.Ordinal));
        Assert.True(counts(Guid.NewGuid(), evening));
        server.PassDays("ann", 1);
        Assert.True(counts(ben, evening));
    }

    /// <summary>Otherwise the winner could rise without the loser falling, or the other way round.</summary>
    [Fact]
    public void QuickMatch_CountsForBoth_IfItsWinnerHasPlayedEnough()
    {
        server.MakeAccount("carl", "secret", "returning-player");
        var carl = server.Accounts.Find("carl")!;
        // Ann gathers playing time here, and Carl has none. That is why the same 20 seconds count
        // when she wins and not when he does.
        Assert.True(counts(ben, TimeSpan.FromMinutes(10)));
        var quick = TimeSpan.FromSeconds(20);
        Assert.False(counts(ann.ID, quick, (carl, new Deeds("Versus", HasWon: true)), (ann, new Deeds("Versus", HasWon: false))));
        Assert.True(counts(carl.ID, quick, (carl, new Deeds("Versus", HasWon: false)), (ann, new Deeds("Versus", HasWon: true))));
    }

    /// <summary>
    /// Short matches add up: of seven at 23 seconds only the sixth counts, at 138 seconds in all,
    /// while a single one of 120 counts at once.
    /// </summary>
    private bool counts(Guid opponent, TimeSpan length) => counts(opponent, length, (ann, new Deeds("Versus", HasWon: true)));

    private bool counts(Guid other, TimeSpan length, params (Account Account, Deeds Deeds)[] people)
    {
        // The first of the people who is not the given opponent takes seat 0.
        var one = people.First(player => player.Account.ID != other).Account.ID;
        var game = new Game(Guid.NewGuid(), [new Participant(one, "", ""), new Participant(other, "", "")])
        {
            Began = clock.GetUtcNow().ToUnixTimeMilliseconds(),
        };
        // The beginning was noted before the clock moves, so the match has lasted exactly this
        // long when it is counted.
        clock.Moved += length;
        return FairPlay.Count(server, game, people);
    }
}
