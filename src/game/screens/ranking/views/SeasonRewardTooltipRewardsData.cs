using vantrel.leagues.messages;

namespace vantrel.ranking.views;

/// <summary>What a league brings at the season's end.</summary>
public sealed class SeasonRewardTooltipRewardsData(RankRewardConfiguration rewards) : DataComponent
{
    public int PacksCount => rewards.Packs;

    /// <summary>One for each premium card.</summary>
    public IReadOnlyList<string> Rarities => rewards.Rarities;
}
