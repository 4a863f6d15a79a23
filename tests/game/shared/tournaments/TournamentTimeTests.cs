/*
 * Checks the phases of a tournament against a clock that the tests set themselves. The constructor
 * starts both tournament providers with a fake session; a test then sends a status with a
 * definition, and the static helpers are asked by tournament ID, so they find the definition by
 * themselves. The main test goes through the same times twice, with the times of a round written
 * in either of two places. The other sends a tournament that has no times or rounds at all.
 */
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.switchboard;
using vrk.testing;

namespace vantrel.tests.tournaments;

public sealed class TournamentTimeTests : IDisposable
{
    private static readonly TournamentID id = new(Guid.NewGuid());

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;

    public TournamentTimeTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<FeatureSwitchboard>();
        game.AddService<AsyncTournamentsProvider>();
        game.AddService<TournamentsV2Provider>();
        game.RunFrame();
        session.Connect();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Seen from 10 on, entered from 20 to 40, played from 30 to 50 and again from 60 to 80, gone at 90.</summary>
    [Theory]
    [InlineData(9, "")]
    [InlineData(10, "visible preview")]
    [InlineData(20, "visible opened")]
    [InlineData(30, "visible opened begun")]
    [InlineData(40, "visible opened closed begun")]
    [InlineData(50, "visible opened closed begun", 1)]
    [InlineData(79, "visible opened closed begun", 1)]
    [InlineData(80, "visible opened closed begun ended", 1)]
    [InlineData(90, "opened closed begun ended", 1)]
    public void Phases_FollowTheClock(long now, string phases, int round = 0)
    {
        // Both forms of the definition must give the same phases. The second replaces the first
        // under the same ID.
        foreach (var hasSettings in (ReadOnlySpan<bool>)[false, true])
        {
            session.Receive(new TournamentV2Status { Definitions = [make(hasSettings)] });
            // The clock is set after the definition has arrived, so the phases must be worked out
            // when they are asked for, not when the message comes in.
            session.Now = new ZarnTime(now);

            // Joins the names of the phases that hold, in the order in which list adds them, so
            // the test data has to keep to that order. A phase begins exactly at its time: entry
            // is still open at 39 and closed at 40. At 90 the tournament is no longer visible, but
            // the other phases still hold.
            Assert.Equal(phases, string.Join(' ', list().Where(static phase => phase.Value).Select(static phase => phase.Key)));
            // The next round is displayed as soon as one is over: index 1 from 50 on, though that
            // round begins only at 60. After the last round it stays at 1.
            Assert.Equal(round, VantrelTournamentTimeUtil.GetRoundIndexToDisplay(TournamentsV2Provider.Find().GetTournamentDefinition(id)!));
        }

        static Dictionary<string, bool> list() => new()
        {
            ["visible"] = VantrelTournamentTimeUtil.IsVisible(id),
            ["preview"] = VantrelTournamentTimeUtil.IsInPreview(id),
            ["opened"] = VantrelTournamentTimeUtil.EntryHasOpened(id),
            ["closed"] = VantrelTournamentTimeUtil.EntryHasClosed(id),
            ["begun"] = VantrelTournamentTimeUtil.FirstRoundHasBegun(id),
            ["ended"] = VantrelTournamentTimeUtil.HasEnded(id),
        };
    }

    [Fact]
    public void ATournamentWithoutRounds_IsNeitherPlayedNorOver()
    {
        session.Receive(new TournamentV2Status { Definitions = [new TournamentV2Definition { TournamentID = id }] });

        // With no last round there is no end that could have passed, and no round from which a
        // deck format could come. Null and false are expected, not an exception.
        Assert.False(VantrelTournamentTimeUtil.HasEnded(id));
        Assert.Null(VantrelTournamentUtil.GetCurrentDeckFormat(id));
        Assert.False(VantrelTournamentUtil.IsTournamentDeckValid(new(), id));
    }

    /// <summary>
    /// Where the rounds have settings, their own times are 1 and 2. Code that read those by mistake
    /// would find the tournament begun and ended at 10, where just "visible preview" is expected.
    /// </summary>
    private static TournamentV2Definition make(bool hasSettings) => new()
    {
        TournamentID = id,
        TimingData = new() { BecomeVisibleTime = new(10), DisappearTime = new(90) },
        EntryData = new() { EntryStartTime = new(20), EntryEndTime = new(40) },
        RoundData = [round(30, 50, hasSettings), round(60, 80, hasSettings)],
    };

    // Where there are settings, a round's own times mean nothing.
    private static TournamentV2RoundData round(long start, long end, bool hasSettings) => new()
    {
        RoundID = new(Guid.NewGuid()),
        RoundStartTime = new(hasSettings ? 1 : start),
        RoundEndTime = new(hasSettings ? 2 : end),
        Settings = hasSettings ? new() { RoundStartTime = new(start), RoundEndTime = new(end) } : null,
    };
}
