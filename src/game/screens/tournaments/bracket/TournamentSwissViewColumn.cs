using vantrel.tournaments.data;

namespace vantrel.tournaments.bracket;

/// <summary>A part of a live round in which everybody plays to the end.</summary>
public sealed class TournamentSwissViewColumn : TournamentRoundColumn
{
    /// <param name="matches">Null if nothing is known of them.</param>
    /// <param name="rows">How many there is room for.</param>
    public void SetMatchData(List<TournamentMatchData>? matches, int rows) => showPlayers(matches, 2 * rows);
}
