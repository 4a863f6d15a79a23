namespace vrk.core.achievements;

/// <summary>What everybody may know of a goal's progress.</summary>
public sealed class AchievementStatus(MutableAchievementStatus source) : IVersionedModel
{
    public AchievementComponent Achievement => source.Achievement;

    /// <inheritdoc cref="MutableAchievementStatus.Previous"/>
    public int Previous => source.Previous;

    public int Current => source.Current;

    public int Max => source.Max;

    public bool IsCompleted => Current >= Max;

    public ulong Version => source.Version;
}
