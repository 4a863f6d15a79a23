using vantrel.leagues.messages;

namespace vantrel.leagues;

/// <summary>What each league brings at the end of the season, by its name.</summary>
public sealed class LeagueRankRewardConfigurationData(IReadOnlyDictionary<string, RankRewardConfiguration> rewardConfig) : DataComponent
{
    public IReadOnlyDictionary<string, RankRewardConfiguration> RewardConfig => rewardConfig;
}
