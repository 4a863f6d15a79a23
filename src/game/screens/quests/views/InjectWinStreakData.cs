namespace vantrel.quests.views;

/// <summary>Gives a view the player's wins of the day. Another day begins without any.</summary>
public sealed class InjectWinStreakData : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private string mode = "Ranked";

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate()
    {
        if (Finder.TryFind(out WinStreakProvider? streaks) && streaks.Initialized && streaks.GetStreakDataForGameMode(mode) is { } streak)
        {
            provider.Data = new DataComposition(streak);
        }
    }
}
