using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>Asks for the best of a tournament.</summary>
[KeysAsWritten]
internal sealed class GetTopRankedStandings : Request
{
    public required Guid TournamentID { get; init; }

    public required int Count { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (best, own) = session.Server.Tournaments.Ranking.BestOf(TournamentID, account, Count);
        session.Send(new AsyncTournamentLeaderboardTopRankedStandings(
            [.. best.Select(AsyncTournamentStanding.Of)], (own?.Place ?? 0) - 1, own is { } player ? AsyncTournamentStanding.Of(player) : null));
    }
}

/// <summary>Asks for the player's rank, and for those next to them.</summary>
[KeysAsWritten]
internal sealed class GetPlayerRankAndSurroundingStandings : Request
{
    public required Guid TournamentID { get; init; }

    public required int Above { get; init; }

    public required int Below { get; init; }

    protected override void Answer(Session session, Account account) => session.Send(new AsyncTournamentLeaderboardPlayerRankAndSurroundingStandings(
        session.Server.Tournaments.Ranking.Around(TournamentID, account, Above, Below).ToDictionary(static one => one.Place - 1, AsyncTournamentStanding.Of)));
}

/// <summary>Asks how often the player has entered.</summary>
[KeysAsWritten]
internal sealed class GetNumberOfPlayerRuns : Request
{
    public required Guid TournamentID { get; init; }

    protected override void Answer(Session session, Account account) =>
        session.Send(new AsyncTournamentNumberOfPlayerRuns(TournamentID, TournamentRuns.Of(account).Count(run => run.Tournament == TournamentID)));
}

/// <summary>Asks how many matches of a league are left that only decide between equals.</summary>
[KeysAsWritten]
internal sealed class GetLeagueTiebreakersRemaining : OlderTournamentRequest
{
    public required Guid TournamentDefID { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var (week, played) = held.Of.League?.TiebreakersPlayed(held, run, session.Server.Time.GetUtcNow()) ?? default;
        session.Send(new LeagueTiebreakersRemaining(held.ID, run.ID, week, played, Math.Max(0, (held.Of.League?.Tiebreakers ?? 0) - played)));
    }
}

/// <param name="Week">Which stretch of its time it is, from 0.</param>
[KeysAsWritten]
internal sealed record LeagueTiebreakersRemaining(Guid TournamentDefID, Guid EntryID, int Week, int TiebreakersPlayedThisWeek, int TiebreakersRemaining);

/// <summary>Asks for the matches of a run. Those that only decide between equals aren't among them.</summary>
[KeysAsWritten]
internal sealed class GetAsyncTournamentGameHistory : OlderTournamentRequest
{
    public required Guid TournamentID { get; init; }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run) => session.Send(new AsyncTournamentGameHistoryList(
        held.ID, run.ID, [.. run.Matches.Where(static match => !match.IsTiebreaker)
            .Select(static match => new AsyncTournamentGameHistory(match.Opponent, match.OpponentName, match.IsWon ? "Win" : "Loss"))]));
}

/// <param name="PlayerRank">From 0; -1 for none.</param>
[KeysAsWritten]
internal sealed record AsyncTournamentLeaderboardTopRankedStandings(
    AsyncTournamentStanding[] Standings, int PlayerRank, AsyncTournamentStanding? PlayerStanding);

/// <param name="StandingMap">By rank, from 0.</param>
[KeysAsWritten]
internal sealed record AsyncTournamentLeaderboardPlayerRankAndSurroundingStandings(Dictionary<int, AsyncTournamentStanding> StandingMap);

/// <param name="Points">One for each win.</param>
/// <param name="Rank">From 0.</param>
[KeysAsWritten]
internal sealed record AsyncTournamentStanding(Guid AccountID, string DisplayName, double Points, int Rank, string DisplayRank)
{
    public static AsyncTournamentStanding Of(Placed one) => new(one.Player.AccountID, one.Player.Name, one.Player.Wins, one.Place - 1, $"{one.Place}");
}

[KeysAsWritten]
internal sealed record AsyncTournamentNumberOfPlayerRuns(Guid TournamentID, int Runs);

[KeysAsWritten]
internal sealed record AsyncTournamentGameHistoryList(Guid TournamentID, Guid EntryID, AsyncTournamentGameHistory[] Games);

/// <param name="GameResult">"Win" or "Loss".</param>
[KeysAsWritten]
internal sealed record AsyncTournamentGameHistory(Guid OpponentID, string OpponentName, string GameResult);
