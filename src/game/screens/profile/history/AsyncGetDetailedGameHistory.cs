using vrk.core.match;

namespace vantrel.profile.history;

/// <summary>Asks with which cards a match was played. Answers say nothing of which match they are, but come in the order of the questions.</summary>
/// <param name="gameID">The match.</param>
public sealed class AsyncGetDetailedGameHistory(GameID gameID)
{
    private static readonly PerGame<Asked> asked = new(static () => new Asked());

    private SessionProvider? session;

    public GameID GameID => gameID;

    public bool Initialized => GameHistory is not null;

    public bool WasInterrupted { get; private set; }

    public DetailedGameHistory? GameHistory { get; private set; }

    public DetailedGameHistoryError? HistoryErrorMessage { get; private set; }

    public void Request()
    {
        if (Initialized || session.Exists())
        {
            return;
        }

        (HistoryErrorMessage, WasInterrupted) = (null, false);
        asked.Value.Waiting.Enqueue(this);
        session = SessionProvider.Find();
        session.AddListener<DetailedGameHistory>(take);
        session.AddListener<DetailedGameHistoryError>(fail);
        session.AddListener<SessionProvider.Disconnected>(GiveUp);
        session.Write(new GetDetailedGameHistory(gameID));
    }

    /// <summary>Nobody wants to know any more. The answer still comes, and isn't that of whoever asks next.</summary>
    public void Interrupted()
    {
        WasInterrupted = true;
        GameHistory = null;
    }

    /// <summary>
    /// The server has forgotten this and all that it was asked before: what comes next answers the next question. Each session answers only what is
    /// asked in it.
    /// </summary>
    public void GiveUp()
    {
        while (asked.Value.Waiting.TryDequeue(out var lost))
        {
            lost.stopListening();
            lost.Interrupted();
        }
    }

    private void take(DetailedGameHistory answer)
    {
        if (isOwn(answer))
        {
            GameHistory = WasInterrupted ? null : answer;
        }
    }

    private void fail(DetailedGameHistoryError answer)
    {
        if (isOwn(answer))
        {
            HistoryErrorMessage = WasInterrupted ? null : answer;
        }
    }

    private bool isOwn(VRKEvent answer)
    {
        var all = asked.Value;

        // All who wait hear the same answer.
        if (all.Last == answer || all.Waiting.Peek() != this)
        {
            return false;
        }

        all.Last = answer;
        all.Waiting.Dequeue();
        stopListening();
        return true;
    }

    private void stopListening()
    {
        if (session.Exists())
        {
            session.RemoveListener<DetailedGameHistory>(take);
            session.RemoveListener<DetailedGameHistoryError>(fail);
            session.RemoveListener<SessionProvider.Disconnected>(GiveUp);
        }

        session = null;
    }

    private sealed class Asked
    {
        public Queue<AsyncGetDetailedGameHistory> Waiting { get; } = [];

        public VRKEvent? Last { get; set; }
    }
}
