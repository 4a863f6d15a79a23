/*
 * Carries the progress that the server reports for one achievement, read from JSON, and translates
 * the server's name for it into an AchievementDeltaType.
 */
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>How far a match has brought a goal.</summary>
public sealed class AchievementDelta
{
    [JsonName("achievementID")]
    public AchievementID? AchievementID { get; set; }

    /// <summary>The server's name for what has happened.</summary>
    [JsonName("name")]
    public string? Name { get; set; }

    [JsonName("currentProgress")]
    public int CurrentProgress { get; set; }

    [JsonName("max")]
    public int Max { get; set; }

    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    /// <summary>When the week of a card ends. The client's own.</summary>
    public long UpdatedExpirationDate { get; set; }

    /// <summary>
    /// Worked out from Name at each read, so a name that isn't listed logs its error every time.
    /// </summary>
    public AchievementDeltaType DeltaType
    {
        get
        {
            switch (Name)
            {
                // The server's names differ from the enum's: "DailyQuestCompleted" gives
                // QuestCompleted, so parsing Name as the enum would fail.
                case "DailyQuestCompleted": return AchievementDeltaType.QuestCompleted;
                case "DailyQuestProgressed": return AchievementDeltaType.QuestProgressed;
                case "AchievementComplete": return AchievementDeltaType.AchievementComplete;
                // Here both names agree, so renaming the enum member would also change the text
                // expected from the server.
                case nameof(AchievementDeltaType.WeeklyCardComplete): return AchievementDeltaType.WeeklyCardComplete;
                // A null Name ends here too.
                default:
                    Log.Error($"Cannot resolve achievement type:{Name}");
                    return AchievementDeltaType.Unknown;
            }
        }
    }
}
