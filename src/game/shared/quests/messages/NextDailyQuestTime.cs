namespace vantrel.quests.messages;

/// <summary>Whether there is another quest, and when there will be.</summary>
public sealed class NextDailyQuestTime : NetworkMessageEvent
{
    [JsonName("available")]
    public bool Available { get; set; }

    /// <summary>When that will be so the next time.</summary>
    [JsonName("time")]
    public ZarnTime Time { get; set; }
}
