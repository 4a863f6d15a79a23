namespace vrk.core.achievements;

/// <summary>Makes of what the server tells of a goal what the game's views show.</summary>
public interface IAchievementFactory
{
    AchievementComponent Create(SerializableAchievement achievement);
}
