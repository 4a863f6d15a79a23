/*
 * Weighs the list of tournaments and a bracket by how much their worst frame grows with their
 * size. tellOf sends the same definitions again and again through the session, while showBracket
 * enters a tournament and feeds its model new results. Both open a signed-in game of their own and
 * return milliseconds from the shared WorstFrame, and Measure turns them into ratios. The list at
 * rest comes first, in a game that is gone before the others start.
 */
using vantrel.navigation;
using vantrel.testing;
using vantrel.tournaments;
using vantrel.tournaments.bracket;
using vantrel.tournaments.entry;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.ids;
using vrk.core.match;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// How much the list of tournaments and a bracket hold the screen up when the server tells of them anew, and what the list costs while
/// nothing happens.
/// </summary>
public sealed class TournamentsSuite : ISuite
{
    private const int few = 4;
    private const int many = 40;
    private const int fewPlayers = 8;
    private const int manyPlayers = 64;

    private readonly WorstFrame worst = new();

    public void Measure(Figures figures)
    {
        using (var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect)))
        {
            game.RunFrames(WorstFrame.Frames);
            Rest.Measure(figures, "list-idle", game);
        }

        // Ten times the tournaments may take at most four times as long, so a cost that grows in
        // step with their number is too much.
        figures.Add("list", tellOf(many) / tellOf(few), "ratio", atMost: 4);
        var bracket = showBracket(manyPlayers);
        figures.Add("bracket", bracket / showBracket(fewPlayers), "ratio", atMost: 4);
        figures.Add("bracket-worst-frame", bracket, "ms", atMost: 20);
        worst.Dispose();
    }

    /// <summary>One more match is over each time. After the last one the round begins anew: where nothing changes there is nothing to measure.</summary>
    private double showBracket(int players)
    {
        using var game = new SignedInGame("lantern-cup", nameof(VtrScenes.Landing));
        CommandUtil.Execute(new EnterV2Tournament(
            VantrelTournamentUtil.ActiveTournaments.First(VantrelTournamentUtil.IsParticipating), delayCurrentEntrySet: false));
        // The view and its model are looked up next, so the scene has to have changed and settled
        // by then.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Settle();
        var bracket = game.Find<TournamentBracketView>().Model!;
        AccountID[] accounts = [.. Enumerable.Range(0, players).Select(static _ => new AccountID(Guid.NewGuid()))];
        var decided = 0;
        return worst.After(game, () =>
        {
            // Counts the decided matches from 0 to players / 2: with 8 players 1, 2, 3, 4, then 0
            // again. No update repeats the one before, which matters since WorstFrame.After throws
            // when too few rounds draw anything.
            decided = (decided + 1) % ((players / 2) + 1);
            bracket.Update(new TournamentV2SynchronousView
            {
                TournamentID = bracket.TournamentID,
                RoundID = bracket.RoundID,
                ShardID = bracket.ShardID,
                Matches = [.. accounts.Chunk(2).Select(makeMatch)],
            });
        });

        // Winners fill the tables in order: with two decided, tables 0 and 1 have one and the
        // others null. The pairs stay the same between updates, while the game IDs are new each
        // time.
        TournamentV2Match makeMatch(AccountID[] pair, int table) => new()
        {
            GameID = new GameID(Guid.NewGuid()),
            Table = table,
            Players = [.. pair.Select(static account => new TournamentV2MatchPlayer
            {
                AccountID = account,
                DisplayName = $"{account}"[..8],
                Metadata = new() { ["avatarImage"] = "avatar/shadow/the-night-queen" },
            })],
            Winner = table < decided ? pair[0] : null,
        };
    }

    private double tellOf(int count)
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var (session, known) = (SessionProvider.Find(), TournamentsV2Provider.Find().ActiveTournaments[0]);
        // These differ from each other in their IDs alone; all else comes from one known
        // tournament, so the situation must have at least one.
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
