using vantrel.navigation;
using vantrel.testing;
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>The list of tournaments: how much it holds the screen up when the server tells of them anew, and what it costs while nothing happens.</summary>
public sealed class TournamentsSuite : ISuite
{
    private const int few = 4;
    private const int many = 40;

    private readonly WorstFrame worst = new();

    public void Measure(Figures figures)
    {
        using (var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect)))
        {
            game.RunFrames(WorstFrame.Frames);
            figures.Allocation("list-idle", 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
        }

        figures.Add("list", tellOf(many) / tellOf(few), "ratio", atMost: 4);
        worst.Dispose();
    }

    private double tellOf(int count)
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var (session, known) = (SessionProvider.Find(), TournamentsV2Provider.Find().ActiveTournaments[0]);
        TournamentV2Definition[] all = [.. Enumerable.Range(0, count).Select(_ => new TournamentV2Definition
        {
            TournamentID = new TournamentID(Guid.NewGuid()),
            Name = known.Name,
            DescriptionData = known.DescriptionData,
            EntryData = known.EntryData,
            TimingData = known.TimingData,
            RoundData = known.RoundData,
            LeaderboardData = known.LeaderboardData,
            Active = true,
        })];
        return worst.After(game, () => session.DispatchOfflineMessage(new TournamentV2Status { Definitions = all }, sanitize: false));
    }
}
