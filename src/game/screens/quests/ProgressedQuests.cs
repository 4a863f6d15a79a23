namespace vantrel.quests;

/// <summary>What the player has come further with and has yet to be shown on a screen of its own: the card of the week, once they have it.</summary>
public sealed class ProgressedQuests : Component
{
    private readonly List<AchievementDelta> progression = [];

    public bool AnyEnqueued => progression.Count > 0;

    public void Enqueue(WeeklyCardProgress progress) => progression.Add(new AchievementDelta
    {
        Name = nameof(AchievementDeltaType.WeeklyCardComplete),
        CurrentProgress = progress.Earned,
        UpdatedExpirationDate = progress.ExpiresAt,
    });

    /// <summary>They are shown now.</summary>
    public List<AchievementDelta> DequeueAll()
    {
        List<AchievementDelta> all = [.. progression];
        progression.Clear();
        return all;
    }
}
