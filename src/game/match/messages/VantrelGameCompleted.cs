using vantrel.progression;
using vantrel.quests;
using vantrel.rewards;
using vrk.core.account;
using vrk.core.collection;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.notifications;

namespace vantrel.match.messages;

/// <summary>What came of a game, and what the player gets for it.</summary>
public sealed class VantrelGameCompleted : NetworkNotificationMessage, IGameMessage, ISpecialRewards
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("gameResults")]
    public Dictionary<AccountID, string> GameResults { get; set; } = [];

    [JsonName("gameType")]
    public string? GameType { get; set; }

    [JsonName("rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    /// <summary>Null unless it counts how many the player wins in a row.</summary>
    [JsonName("modeStreakData")]
    public RankedModeStreakData? StreakData { get; set; }

    /// <summary>Null unless the player gets on in their colours.</summary>
    [JsonName("colorProgressionDiff")]
    public ColorProgressionDiff? ColorProgressionDiff { get; set; }

    /// <summary>What the match has done for quests and achievements.</summary>
    [JsonName("achievementDeltas")]
    public List<AchievementDelta> AchievementDeltas { get; set; } = [];

    /// <summary>Null unless the match has brought the card of the week.</summary>
    [JsonName("weeklyCardProgress")]
    public WeeklyCardProgress? WeeklyCardDelta { get; set; }

    [JsonName("timestamp")]
    public long Timestamp { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 1;

    public override string ToString() =>
        $"[VantrelGameCompleted: GameID: {GameID}, GameType: {GameType}, Rewards: {string.Join(", ", Rewards)}, Timestamp: {Timestamp}]";
}
