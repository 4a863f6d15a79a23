namespace vantrel.quests.messages;

/// <summary>Why a quest wasn't exchanged.</summary>
public sealed class QuestRerollError : NetworkMessageEvent
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
