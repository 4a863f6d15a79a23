using vantrel.ui.values;

namespace vantrel.quests.views;

/// <summary>Gives a countdown the time of the next quest. While players have as many as they can none comes, and they read that instead.</summary>
public sealed class InjectNextQuestTime : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private SceneObject full = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate()
    {
        var isFull = Model!.All.Count >= VantrelDailyQuests.MAX_QUESTS;
        full.SetActive(isFull);
        provider.Object.SetActive(!isFull);

        if (Model.NextQuestTime is { } next)
        {
            provider.Data = new DataComposition(new CountdownTimerData(next, useLocalTime: false));
        }
    }
}
