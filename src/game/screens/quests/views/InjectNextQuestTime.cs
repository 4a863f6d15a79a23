using vantrel.ui.values;

namespace vantrel.quests.views;

/// <summary>Gives a countdown the time of the next quest.</summary>
public sealed class InjectNextQuestTime : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private SubscriptionProvider provider = null!;

    private ZarnTime? askedFor;

    /// <summary>The time has come while the player looks. Whatever the server answers, it is asked once for each time.</summary>
    public void Event_Expired()
    {
        if (Model.Exists() && Model.CanRequestUpdatedQuestData && !Model.AwaitingUpdatedQuestData && Model.NextQuestTime is { } next && !next.Equals(askedFor))
        {
            askedFor = next;
            Model.RequestUpdatedQuestData();
        }
    }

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
