using vrk.core.data;
using vrk.core.match.messages;

namespace vrk.core.match;

/// <summary>Keeps what the server tells of each game until its turn comes.</summary>
public sealed class GameMessageQueue : DataProvider
{
    private readonly Dictionary<GameID, Queue<IGameMessage>> games = [];

    public void Enqueue(IGameMessage message)
    {
        if (!games.TryGetValue(message.GameID!, out var messages))
        {
            games[message.GameID!] = messages = [];
        }

        messages.Enqueue(message);
    }

    /// <summary>Takes the oldest message of a game.</summary>
    /// <returns>Null if there is none.</returns>
    public IGameMessage? Dequeue(GameID game) => games.TryGetValue(game, out var messages) && messages.TryDequeue(out var message) ? message : null;

    /// <summary>How many messages of a game wait.</summary>
    public int GetCount(GameID game) => games.TryGetValue(game, out var messages) ? messages.Count : 0;

    /// <summary>Forgets a game.</summary>
    public void Clear(GameID game) => games.Remove(game);

    protected override void OnCreated() => Initialized = true;
}
