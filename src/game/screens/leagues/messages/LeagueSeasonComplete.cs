/*
 * Carries one ladder's result and offers it as presentable rewards through explicitly implemented
 * interfaces, which build their texts from the ladder and the league reached.
 */
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.leagues.messages;

/// <summary>What a season has brought the player on one ladder.</summary>
public sealed class LeagueSeasonComplete : NetworkNotificationMessage, ISpecialRewards, IPresentableRewards
{
    [JsonName("league")]
    public string League { get; set; } = "";

    [JsonName("score")]
    public float CurrentScore { get; set; }

    /// <summary>The league that they have reached.</summary>
    [JsonName("rank")]
    public League Rank { get; set; }

    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    /// <summary>
    /// Null if the message brought no list, so readers must allow for that.
    /// </summary>
    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;

    string? IPresentableRewards.Name => L.LT($"rewards.offertype.LeagueSeasonComplete.{League}");

    /// <summary>
    /// A Rank of Master looks up "league.Master".
    /// </summary>
    string? IPresentableRewards.Description => L.LT($"league.{Rank}");
}
