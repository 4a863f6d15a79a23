using System.Collections;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Calls a player who has just signed in to the matches that wait for them. Calls that are too old are forgotten.</summary>
public sealed class PresentPendingSynchronousMatchNotificationsToPlayer : Command
{
    protected override IEnumerator execute()
    {
        var notifications = Notifications.Find();

        while (!notifications.Initialized || !SessionProvider.Find().Initialized)
        {
            yield return null;
        }

        foreach (var call in notifications.All.Select(static one => one.Payload).OfType<SynchronousMatchReadyNotification>().ToArray())
        {
            if (call.ForceStartAt > VantrelTournamentTimeUtil.Now)
            {
                yield return new DisplaySynchronousMatchReadyPrompt(call);
            }
            else
            {
                notifications.Acknowledge(call);
            }
        }
    }
}
