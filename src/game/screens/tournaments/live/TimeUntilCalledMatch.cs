using vantrel.ui.values;
using vrk.engine.ui;

namespace vantrel.tournaments.live;

/// <summary>
/// Where players choose a deck for a match to which they were called, it says when that begins by itself, and has it begin with the deck that is
/// chosen then.
/// </summary>
public sealed class TimeUntilCalledMatch : Component
{
    /// <summary>So many seconds before the time the server can still hear of the deck. Later it takes another one.</summary>
    private const double ahead = 2;

    /// <summary>Is told.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    /// <summary>Goes on with the chosen deck.</summary>
    [Authored]
    private Button play = null!;

    private ZarnTime? end;

    /// <summary>When the match begins by itself for which the player is choosing a deck; null if there is none.</summary>
    public static ZarnTime? FindEnd() =>
        CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().FirstOrDefault() is { GameID: var game }
            && new SynchronousMatchReadyNotificationLookup(game).MatchingNotifications is [{ Payload: SynchronousMatchReadyNotification call }, ..]
            ? call.ForceStartAt
            : null;

    /// <summary>Whether the server can only just hear of a deck. Whoever comes back to their machine later is led into the match already.</summary>
    public static bool IsNearlyOver(ZarnTime end) => (end - SessionProvider.Find().ServerTimeNow).TotalSeconds is > 0 and < ahead;

    protected override void OnStarted()
    {
        end = FindEnd();

        if (end is { } time)
        {
            provider.Data = new DataComposition(new CountdownTimerData(time, useLocalTime: false));
            provider.SetActive(true);
        }
    }

    protected override void OnFrame()
    {
        if (end is { } time && IsNearlyOver(time) && play.IsInteractable())
        {
            end = null;
            play.OnClick.Invoke();
        }
    }
}
