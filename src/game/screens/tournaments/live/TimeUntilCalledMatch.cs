using vantrel.ui.values;

namespace vantrel.tournaments.live;

/// <summary>Where players choose or build a deck for a match to which they were called, it says when that begins by itself.</summary>
public sealed class TimeUntilCalledMatch : Component
{
    /// <summary>Is told.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    /// <summary>Gives way to it, where there is no room for both.</summary>
    [Authored]
    private SceneObject? insteadOf;

    /// <summary>When the match begins by itself for which the player is choosing a deck; null if there is none.</summary>
    public static ZarnTime? FindEnd() =>
        CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().FirstOrDefault() is { GameID: var game }
            && new SynchronousMatchReadyNotificationLookup(game).MatchingNotifications is [{ Payload: SynchronousMatchReadyNotification call }, ..]
            ? call.ForceStartAt
            : null;

    protected override void OnStarted()
    {
        if (FindEnd() is { } time)
        {
            provider.Data = new DataComposition(new CountdownTimerData(time, useLocalTime: false));
            provider.SetActive(true);

            if (insteadOf.Exists())
            {
                insteadOf.SetActive(false);
            }
        }
    }
}
