/*
 * Holds a goal's JSON form until an IAchievementFactory turns it into an AchievementComponent.
 */
using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.achievements;

/// <summary>A goal as the server tells it.</summary>
public sealed class SerializableAchievement
{
    [JsonName("achievementID")]
    public AchievementID AchievementID { get; set; } = null!;

    [JsonName("name")]
    public LocalizableText? Name { get; set; }

    /// <summary>
    /// Starts as an empty set, so attributes can be looked up even if the message leaves them out.
    /// </summary>
    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new MutableAttributes([]).AsReadOnly;
}
