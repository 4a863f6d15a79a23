namespace vantrel.quests;

/// <summary>What a match has done for a goal.</summary>
public enum AchievementDeltaType
{
    QuestProgressed = 0,
    QuestCompleted = 1,
    AchievementComplete = 2,
    Unknown = 3,
    WeeklyCardComplete = 4,
}
