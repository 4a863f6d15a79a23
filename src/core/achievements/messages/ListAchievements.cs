namespace vrk.core.achievements.messages;

/// <summary>All goals, and how far the player has come with each.</summary>
public sealed class ListAchievements : NetworkMessageEvent
{
    [JsonName("achievements")]
    public AchievementProgress[] Achievements { get; set; } = [];
}
