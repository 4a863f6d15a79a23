namespace vantrel.quests.messages;

/// <summary>Whether the player can exchange a quest.</summary>
public sealed class RerollTime : NetworkMessageEvent
{
    [JsonName("available")]
    public bool Available { get; set; }

    /// <summary>When that will be so the next time.</summary>
    [JsonName("time")]
    public long Time { get; set; }
}
