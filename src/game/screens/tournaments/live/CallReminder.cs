using vantrel.ui.values;

namespace vantrel.tournaments.live;

/// <summary>Tells players that a match waits for them, and until when, where nothing else may ask them.</summary>
public sealed class CallReminder : Component
{
    /// <summary>Is told, and there as long as a match waits.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    private SynchronousMatchReadyNotification? shown;

    protected override void OnFrame()
    {
        if (SynchronousMatchReadyNotificationLookup.Next is var next && next != shown)
        {
            shown = next;
            provider.SetActive(next is not null);

            if (next is not null)
            {
                provider.Data = new DataComposition(new CountdownTimerData(next.ForceStartAt, useLocalTime: false));
            }
        }
    }
}
