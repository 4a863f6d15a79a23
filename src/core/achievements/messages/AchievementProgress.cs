namespace vrk.core.achievements.messages;

/// <summary>How far the player has come with a goal.</summary>
public sealed class AchievementProgress : NetworkMessageEvent
{
    [JsonName("achievement")]
    public SerializableAchievement Achievement { get; set; } = new();

    [JsonName("activations")]
    public int Activations { get; set; }

    /// <summary>Counts in the full list only.</summary>
    [JsonName("activationsNeeded")]
    public int ActivationsNeeded { get; set; }

    [JsonName("activatedDttm")]
    public long ActivatedDttm { get; set; }
}
