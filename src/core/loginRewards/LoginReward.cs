using vrk.core.collection;

namespace vrk.core.loginRewards;

/// <summary>Where the player is on a schedule of rewards for signing in, and what this time has brought.</summary>
public sealed class LoginReward : NetworkMessageEvent
{
    [JsonName("rolledOver")]
    public int RolledOver { get; set; }

    /// <summary>Null if there was none this time.</summary>
    [JsonName("maybeReward")]
    public RewardDefinition? MaybeReward { get; set; }

    [JsonName("schedule")]
    public SerializableLoginRewardSchedule? Schedule { get; set; }

    [JsonName("progress")]
    public SerializableLoginRewardProgressOnSchedule? Progress { get; set; }

    [JsonName("scheduleName")]
    public LocalizableText? ScheduleName { get; set; }

    [JsonName("scheduleType")]
    public string? ScheduleType { get; set; }

    [JsonName("timestamp")]
    public ZarnTime Timestamp { get; set; }
}

public sealed class SerializableLoginRewardSchedule
{
    [JsonName("scheduleId")]
    public string? ScheduleId { get; set; }

    /// <summary>One for each period.</summary>
    [JsonName("rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];
}

public sealed class SerializableLoginRewardProgressOnSchedule
{
    [JsonName("periodsGotReward")]
    public int PeriodsGotReward { get; set; }

    [JsonName("periodsSkippedReward")]
    public List<int> PeriodsSkippedReward { get; set; } = [];
}
