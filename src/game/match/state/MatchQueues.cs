using vantrel.match.messages;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.state;

/// <summary>Keeps what the server tells of each game until its turn comes, and each game as it is.</summary>
public sealed class MatchQueues : Component
{
    private readonly Dictionary<GameID, (Queue<IGameMessage> Messages, SelectionTimeline Timeline)> games = [];

    /// <summary>The current game as it is, however much of it is still to be shown. Null until something was told of it.</summary>
    public SelectionTimeline? GetSelectionTimeline =>
        Finder.TryFind(out CurrentMatch? match) && match.GameID is { } game && games.TryGetValue(game, out var known) ? known.Timeline : null;

    public static MatchQueues Find() => Finder.FindOrThrow<MatchQueues>();

    /// <summary>Takes the oldest message of a game.</summary>
    /// <returns>Null if there is none.</returns>
    public IGameMessage? Dequeue(GameID game) => games.TryGetValue(game, out var known) && known.Messages.TryDequeue(out var message) ? message : null;

    /// <summary>How many messages of a game wait.</summary>
    public int GetCount(GameID game) => games.TryGetValue(game, out var known) ? known.Messages.Count : 0;

    /// <summary>Forgets a game.</summary>
    public void Clear(GameID game) => games.Remove(game);

    protected override void OnStarted() => SessionProvider.Find().AddListener<NetworkMessageEvent>(handleMessage);

    protected override void OnDestroyed()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<NetworkMessageEvent>(handleMessage);
        }
    }

    private void handleMessage(NetworkMessageEvent message)
    {
        // Others listen to where the player's match goes on, and at what the opponent looks.
        if (message is IGameMessage { GameID: { } game } told
            and not (PlayerStillInGame or PlayerInteractedWithEntityEffect or PlayerInteractedWithEntityEffectV2 or PlayerStoppedInteractingEffect))
        {
            enqueue(told, game);
        }
    }

    private void enqueue(IGameMessage message, GameID game)
    {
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

        if (!games.TryGetValue(game, out var known))
        {
            games[game] = known = ([], new SelectionTimeline(game, AccountProvider.Find().Account.AccountID));
        }

        known.Messages.Enqueue(message);

        if (isInMatch && match!.GameID != game)
        {
            Log.Warning($"Enqueuing message for GameID {game} when currentMatch reports GameID {match.GameID}");
        }
    }
}
