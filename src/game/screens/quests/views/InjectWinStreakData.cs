namespace vantrel.quests.views;

/// <summary>Gives a view the player's wins of the day.</summary>
public sealed class InjectWinStreakData : Component
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private string mode = "Ranked";

    protected override void OnStarted()
    {
        if (Finder.TryFind(out WinStreakProvider? streaks) && streaks.Initialized && streaks.GetStreakDataForGameMode(mode) is { } streak)
        {
            provider.Data = new DataComposition(streak);
        }
    }
}
