using vantrel.ui.values;

namespace vantrel.quests.views;

/// <summary>Gives a countdown the time of the next quest.</summary>
public sealed class InjectNextQuestTime : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private SubscriptionProvider provider = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate()
    {
        if (Model!.NextQuestTime is { } next)
        {
            provider.Data = new DataComposition(new CountdownTimerData(next, useLocalTime: false));
        }
    }
}
