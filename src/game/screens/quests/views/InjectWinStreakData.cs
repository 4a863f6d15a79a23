using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Gives a view the player's wins of the day, or says in their place that they bring nothing now. Another day begins without any.</summary>
public sealed class InjectWinStreakData : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private string mode = "Ranked";

    /// <summary>Where the wins are shown.</summary>
    [Authored]
    private SceneObject wins = null!;

    /// <summary>Says which wins count.</summary>
    [Authored]
    private Text about = null!;

    private WinStreakProvider streaks = null!;

    protected override ulong currentModelVersion => base.currentModelVersion + streaks.Version;

    protected override void OnStarted()
    {
        base.OnStarted();
        streaks = Finder.FindOrThrow<WinStreakProvider>();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate()
    {
        if (!streaks.Initialized)
        {
            return;
        }

        var streak = streaks.GetStreakDataForGameMode(mode);
        wins.SetActive(streak is not null);
        about.Key = streak is null ? "quest.closed" : "quest.wins.where";

        if (streak is not null)
        {
            provider.Data = new DataComposition(streak);
        }
    }
}
