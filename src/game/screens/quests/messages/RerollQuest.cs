using vrk.core.ids;

namespace vantrel.quests.messages;

/// <summary>Asks for another quest in place of one.</summary>
[VrkJsonMessage]
public sealed class RerollQuest(AchievementID questID)
{
    [JsonName("questID")]
    public AchievementID QuestID => questID;
}
