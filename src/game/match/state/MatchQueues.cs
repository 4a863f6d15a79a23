using vantrel.match.messages;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.state;

/// <summary>Keeps what the server tells of each game until its turn comes, and each game as it is.</summary>
public sealed class MatchQueues : GameMessageListener
{
    private readonly Dictionary<GameID, SelectionTimeline> selectionTimelines = [];

    /// <summary>The current game as it is, however much of it is still to be shown. Null until something was told of it.</summary>
    public SelectionTimeline? GetSelectionTimeline =>
        Finder.TryFind(out CurrentMatch? match) && match.GameID is { } game ? selectionTimelines.GetValueOrDefault(game) : null;

    /// <summary>
    /// The match that began before anybody listened here, as when a screen took long. The server has to tell it anew, and until then nothing that it
    /// says of that makes sense. Null if there is none.
    /// </summary>
    public GameID? Missed { get; private set; }

    public static MatchQueues Find() => Finder.FindOrThrow<MatchQueues>();

    /// <inheritdoc cref="GameMessageQueue.Dequeue"/>
    public IGameMessage? Dequeue(GameID game) => queue.Dequeue(game);

    /// <inheritdoc cref="GameMessageQueue.GetCount"/>
    public int GetCount(GameID game) => queue.GetCount(game);

    /// <summary>Forgets a game.</summary>
    public void Clear(GameID game)
    {
        queue.Clear(game);
        selectionTimelines.Remove(game);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Missed = Finder.TryFind(out MatchmakingProvider? matchmaking) && matchmaking.Current is { Status: Statuses.InGame } begun ? begun.GameID : null;
        SessionProvider.Find().AddListener<MatchFound>(forgetMissed);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();

        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<MatchFound>(forgetMissed);
        }
    }

    protected override void enqueue(IGameMessage message, GameID game)
    {
        if (game == Missed)
        {
            return;
        }

        // Others listen to where the player's match goes on or that there is none, who is away, and at what the opponent looks.
        if (message is PlayerStillInGame or GameDoesNotExist or PlayerDisconnected or PlayerReconnected
            or PlayerInteractedWithEntityEffect or PlayerInteractedWithEntityEffectV2 or PlayerStoppedInteractingEffect)
        {
            return;
        }

        var isInMatch = Finder.TryFind(out CurrentMatch? match) && match.InMatch;

        if (match.Exists() && match.GameID == game && (!isInMatch || match.Resigned))
        {
            // Who has given up only wants to know how it ended, which the match hears by itself.
            if (!match.Resigned)
            {
                Log.Error($"Received {message} for GameID {game} when InMatch is false. Ignoring.");
            }

            return;
        }

        if (!selectionTimelines.ContainsKey(game))
        {
            selectionTimelines[game] = new SelectionTimeline(game, AccountProvider.Find().Account.AccountID);
        }

        base.enqueue(message, game);

        if (isInMatch && match!.GameID != game && match.WatchedBefore != game)
        {
            Log.Warning($"Enqueuing message for GameID {game} when currentMatch reports GameID {match.GameID}");
        }
    }

    private void forgetMissed() => Missed = null;
}
