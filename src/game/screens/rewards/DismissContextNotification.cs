using vantrel.context;
using vrk.core.notifications;

namespace vantrel.rewards;

public static class DismissContextNotification
{
    /// <summary>Tells the server that the player has seen the offer that is shown: from now on its chests are theirs to open, whatever happens.</summary>
    public static void DismissRewardsToPlayerContextNotification()
    {
        if (ContextObjectUtil.GetContextObject(PresentRewardsToPlayer.ContextName) is not { } context)
        {
            Log.Info($"No context {PresentRewardsToPlayer.ContextName}");
        }
        else if (context.TryGetOne<RewardsContainerContext>()?.iCanHasRewards is not { } offer)
        {
            Log.Info("No rewardComponent or IHasRewards");
        }
        else if (Notifications.Find() is { Initialized: true } notifications)
        {
            // The session may be over: then it comes again with the next one.
            notifications.Acknowledge(offer);
        }
    }
}
