using System.Collections;
using vantrel.context;
using vantrel.decks.edit;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.tournaments.limited;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to a match, as long as it waits for them.</summary>
public sealed class DisplaySynchronousMatchReadyPrompt(SynchronousMatchReadyNotification message) : CallPlayer
{
    private readonly SynchronousMatchReadyNotificationLookup calls = new(message.GameID);

    /// <summary>Whoever has signed out and comes back is called anew.</summary>
    protected override bool isOver =>
        calls.MatchingNotifications is not [{ Payload: var call }, ..] || call != message || VantrelTournamentTimeUtil.Now >= message.ForceStartAt;

    protected override object cause => message;

    /// <summary>Whether they choose a deck for it, or wait for it to begin.</summary>
    private bool isOnTheWay => CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().Any(game => game.GameID == message.GameID);

    protected override IEnumerator execute()
    {
        foreach (var step in base.execute())
        {
            yield return step;
        }

        if (isOver && Notifications.Find() is { Initialized: true } notifications)
        {
            // Nobody can answer it any more.
            notifications.Acknowledge(message);
        }
    }

    protected override CallPrompt makePrompt() => new SynchronousMatchPrompt(message);

    /// <summary>The tournament's own screen calls them by itself, and where they build the deck for it they see how long they can.</summary>
    protected override bool isThere(VtrScenes scene) => scene switch
    {
        VtrScenes.DeckBuilder => OpenDeck.Find()?.TryGetOne<DeckDueData>()?.Call == message,
        VtrScenes.Tournaments => message is TournamentV2MatchReady { TournamentID: { } id }
            && ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.TournamentID.Equals(id) == true,
        _ => false,
    };

    /// <summary>The game before in the same match may still be on the board.</summary>
    protected override bool isBusy(VtrScenes scene) => base.isBusy(scene) || isOnTheWay
        || (scene == VtrScenes.Playmat && Finder.TryFind(out CurrentMatch? match) && match.GameID == message.GameID);
}
