using vantrel.tournaments.records;
using vrk.core.account;

namespace vantrel.tournaments.data;

/// <summary>The matches of a run, the newest first.</summary>
/// <param name="player">The run.</param>
/// <param name="isFromMatch">Whether the player comes from the newest one.</param>
public sealed class TournamentGameHistoryData(TournamentV2Player? player, bool isFromMatch = false) : DataComponent
{
    public IReadOnlyList<TournamentMatchData> GameHistoryList { get; } =
        [.. (player?.Matches ?? []).OrderBy(static match => match.StartTime).Reverse().Select(static match => new TournamentMatchData(match))];

    /// <summary>Whether the player has just won; null if they don't come from a match.</summary>
    public bool? HasJustWon { get; } =
        isFromMatch && player?.Matches.MaxBy(static match => match.StartTime)?.Winner is { } winner
            ? winner.Equals(AccountProvider.Find().Account.AccountID)
            : null;
}
