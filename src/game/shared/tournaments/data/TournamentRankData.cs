namespace vantrel.tournaments.data;

/// <summary>The player's place in the standings, as they read it; empty if they have none.</summary>
public sealed class TournamentRankData(string? rank) : VersionedDataComponent
{
    private string? playerRank = rank;

    public string? PlayerRank
    {
        get => playerRank;
        set
        {
            if (value != playerRank)
            {
                playerRank = value;
                markDirty();
            }
        }
    }
}
