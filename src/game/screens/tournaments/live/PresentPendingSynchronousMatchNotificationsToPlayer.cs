using System.Collections;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Calls a player who has just signed in to the matches that wait for them. Calls that are too old are forgotten.</summary>
public sealed class PresentPendingSynchronousMatchNotificationsToPlayer : Command, IInterruptable
{
    /// <summary>They are on the way into a match, ready or not: what else there is to tell would be lost there.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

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
                Interrupted = true;
            }
            else
            {
                notifications.Acknowledge(call);
            }
        }
    }
}
