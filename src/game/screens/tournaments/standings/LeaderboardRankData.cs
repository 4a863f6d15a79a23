namespace vantrel.tournaments.standings;

/// <summary>A place in the standings, as it is written.</summary>
/// <param name="qualified">Whether whoever has it goes on; null where nobody does.</param>
/// <param name="endRank">The last one of several that are shown as one; null for a single one.</param>
public sealed class LeaderboardRankData(string? rank, bool? qualified = null, string? endRank = null) : DataComponent
{
    public string? Rank => rank;

    public bool? Qualified => qualified;

    public string? EndRank => endRank;
}
