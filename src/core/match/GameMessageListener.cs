/*
 * Listens to the session from start to destruction and forwards messages that belong to a game to
 * the queue. Subclasses can override enqueue to treat them differently.
 */
using vrk.core.match.messages;

namespace vrk.core.match;

/// <summary>Puts all that the server tells of games into the queue on its object.</summary>
public class GameMessageListener : Component
{
    protected GameMessageQueue queue { get; private set; } = null!;

    protected override void OnCreated() => queue = this.GetComponentForced<GameMessageQueue>();

    protected override void OnStarted() => SessionProvider.Find().AddListener<NetworkMessageEvent>(handleMessage);

    protected override void OnDestroyed()
    {
        // The session may already be gone by now, hence no throwing lookup.
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<NetworkMessageEvent>(handleMessage);
        }
    }

    protected virtual void enqueue(IGameMessage message, GameID game) => queue.Enqueue(message);

    private void handleMessage(NetworkMessageEvent message)
    {
        // Messages without a GameID are dropped, since the queue uses it as its dictionary key.
        if (message is IGameMessage { GameID: { } game } told)
        {
            enqueue(told, game);
        }
    }
}
