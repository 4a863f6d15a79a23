namespace vantrel.tournaments.data;

/// <summary>The player's place in the standings, as they read it; empty if they have none.</summary>
public sealed class TournamentRankData(string? rank) : VersionedDataComponent
{
    public string? PlayerRank
    {
        get;
        set => change(ref field, value);
    } = rank;
}
