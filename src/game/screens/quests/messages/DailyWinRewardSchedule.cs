namespace vantrel.quests.messages;

/// <summary>What each win of a day brings, by the name of the mode.</summary>
public sealed class DailyWinRewardSchedule : NetworkMessageEvent
{
    [JsonName("schedules")]
    public Dictionary<string, ModeRewardSchedule> Schedules { get; set; } = [];
}

public sealed class ModeRewardSchedule
{
    /// <summary>The kinds of chests at first, one for each win.</summary>
    [JsonName("streakSchedule")]
    public List<string> StreakSchedule { get; set; } = [];

    /// <summary>Those after that.</summary>
    [JsonName("defaultSchedule")]
    public List<string> DefaultSchedule { get; set; } = [];

    /// <summary>After how many wins.</summary>
    [JsonName("streakLength")]
    public int StreakLength { get; set; }

    /// <summary>The account's attribute that counts the wins.</summary>
    [JsonName("winsAttrEnumVal")]
    public int WinsAttrEnumVal { get; set; }
}
