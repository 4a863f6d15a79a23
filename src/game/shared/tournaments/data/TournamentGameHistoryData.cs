/*
 * Builds its list once, on construction, so a run that has changed needs a new instance.
 */
using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>The matches of a run, the newest first.</summary>
public sealed class TournamentGameHistoryData(TournamentV2Player? player) : DataComponent
{
    /// <summary>
    /// Empty without a player; matches with equal start times come out in reverse of their input
    /// order.
    /// </summary>
    public IReadOnlyList<TournamentMatchData> GameHistoryList { get; } =
        [.. (player?.Matches ?? []).OrderBy(static match => match.StartTime).Reverse().Select(static match => new TournamentMatchData(match))];
}
