using vantrel.ui.values;

namespace vantrel.tournaments.live;

/// <summary>Where players choose a deck for a match to which they were called, it says when that begins by itself.</summary>
public sealed class TimeUntilCalledMatch : Component
{
    /// <summary>Is told.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    protected override void OnStarted()
    {
        if (CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().FirstOrDefault() is { GameID: var game }
            && new SynchronousMatchReadyNotificationLookup(game).MatchingNotifications is [{ Payload: SynchronousMatchReadyNotification call }, ..])
        {
            provider.Data = new DataComposition(new CountdownTimerData(call.ForceStartAt, useLocalTime: false));
            provider.SetActive(true);
        }
    }
}
