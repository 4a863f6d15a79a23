using vantrel.server.rewards;

namespace vantrel.server.leagues;

/// <summary>A standing as clients know it. After the first matches both counts are 0.</summary>
internal sealed record LeagueInfo(float NewScore, float OldScore, int GamesPlayed, int GamesToPlay, bool JustCompletedPlacement)
{
    public static LeagueInfo Of(Standing? standing) => standing is { IsPlaced: true }
        ? new LeagueInfo(standing.Score, standing.Previous, 0, 0, standing.HasJustBeenPlaced)
        : new LeagueInfo(0, 0, standing?.Played ?? 0, Standing.PlacementMatches - (standing?.Played ?? 0), JustCompletedPlacement: false);
}

/// <summary>The player's standing has changed.</summary>
internal sealed record LeagueRank(Guid GameIDOption, string League, LeagueInfo LeagueInfo);

internal sealed record LeagueSeasonReset(string League, int NewScore);

/// <summary>Where the player begins the new season.</summary>
internal sealed record GroupedLeagueSeasonReset(LeagueSeasonReset[] Resets);

/// <param name="Rank">The league in which the season has ended.</param>
internal sealed record LeagueSeasonComplete(string League, float Score, string Rank, IReadOnlyList<Reward> Rewards) : Offer;
