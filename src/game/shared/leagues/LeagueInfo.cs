namespace vantrel.leagues;

/// <summary>How the player stands on a ladder.</summary>
public sealed record LeagueInfo
{
    [JsonName("newScore")]
    public float NewScore { get; set; }

    /// <summary>Before the last change.</summary>
    [JsonName("oldScore")]
    public float PreviousScore { get; set; }

    /// <summary>Of the matches that bring the first rank.</summary>
    [JsonName("gamesPlayed")]
    public int GamesPlayed { get; set; }

    /// <summary>How many of them are still to play.</summary>
    [JsonName("gamesToPlay")]
    public int GamesToPlay { get; set; }

    [JsonName("justCompletedPlacement")]
    public bool JustCompletedPlacement { get; set; }

    public bool IsInPlacement => GamesToPlay > 0;

    /// <summary>Whether the last change has brought the player a step further.</summary>
    public bool HasRankedUp(VantrelLeagues league)
    {
        var tiers = Finder.FindOrThrow<LeagueProvider>().GetTiers(league);
        return JustCompletedPlacement || (!IsInPlacement && tiers.TierForScore(PreviousScore).Score < tiers.TierForScore(NewScore).Score);
    }
}
