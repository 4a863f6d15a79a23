namespace vantrel.leagues;

/// <summary>The steps of a ladder, the lowest first.</summary>
public sealed class LeagueTiers(IEnumerable<LeagueTier> tiers)
{
    public static readonly LeagueTiers None = new([]);

    public IReadOnlyList<LeagueTier> Tiers { get; } = [.. tiers.OrderBy(static tier => tier.Score)];

    /// <summary>Whoever has less than the lowest step asks for is there.</summary>
    public LeagueTier TierForScore(float score) =>
        score < 0 || Tiers.Count == 0 ? LeagueTier.Default : Tiers.LastOrDefault(tier => tier.Score <= score) ?? Tiers[0];

    /// <summary>None above the highest one.</summary>
    public LeagueTier? NextTierForScore(float score) => Tiers.Count == 0 ? LeagueTier.Default : Tiers.FirstOrDefault(tier => tier.Score > score);

    public LeagueTier TierForLeagueInfo(LeagueInfo info) => info.IsInPlacement ? LeagueTier.Default : TierForScore(info.NewScore);
}
