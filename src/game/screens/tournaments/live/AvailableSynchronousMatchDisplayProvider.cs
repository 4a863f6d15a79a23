/*
 * Puts the first matching notification into the model's match data, then hands the two players
 * found there to their views.
 */
using vantrel.notifications.data;

namespace vantrel.tournaments.live;

/// <summary>Tells two views who plays in the match that waits for the player.</summary>
public sealed class AvailableSynchronousMatchDisplayProvider : VersionedSubscriber<NotificationLookup>
{
    [Authored]
    private SubscriptionProvider? player;

    [Authored]
    private SubscriptionProvider? opponent;

    protected override void dirtyUpdate()
    {
        var match = Model!.GetOne<SynchronousMatchData>();
        // Has to come before PlayerData and OpponentData are read, or the views could get those of
        // the previous update.
        match.UpdateWithMatch(Model.FirstMatchingNotification<SynchronousMatchReadyNotification>());
        show(player, match.PlayerData);
        show(opponent, match.OpponentData);
    }

    private static void show(SubscriptionProvider? view, DataComposition? data)
    {
        // Null data leaves the view with what it had.
        if (view.Exists() && data is not null)
        {
            view.Data = data;
        }
    }
}
