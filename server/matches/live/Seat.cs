using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>One side of a running match: what its player is told, what they are asked, and what they have begun to answer.</summary>
internal sealed class Seat : IWitness
{
    /// <summary>How many things at once, and how long for each on average, a player can show the other one who is to follow them.</summary>
    private const int mostShown = 40;
    private static readonly TimeSpan timeToSee = TimeSpan.FromMilliseconds(50);

    private readonly Action<object> send;
    private readonly List<object> sinceLastAnswer = [];
    private VantrelSerializedGameState? atLastAnswer;
    private DateTimeOffset allSeenAt;

    public Seat(int number, Game game, Action<object> send)
    {
        Number = number;
        this.send = send;
        Telling = new Telling(number, game, say);
    }

    public int Number { get; }

    public Telling Telling { get; private set; }

    public Offer? Offer { get; set; }

    /// <summary>What the player was asked last.</summary>
    public Decision? Asked { get; set; }

    /// <summary>How many offers there were.</summary>
    public int Offers { get; set; }

    /// <summary>None if the player has all the time in the world.</summary>
    public Clock? Clock { get; init; }

    /// <summary>Whether the other player has blocked this one, and is only to see them play.</summary>
    public bool IsBlocked { get; init; }

    /// <summary>Whether the player plays nothing more as the enemy's turn ends, whatever they could.</summary>
    public Func<bool> LetsTurnsEnd { get; init; } = static () => false;

    /// <summary>Who watches the player.</summary>
    public List<Watcher> Watchers { get; } = [];

    /// <summary>Attacks or blocks that the player shows already but can still take back.</summary>
    public List<Move> Declared { get; } = [];

    /// <summary>What the player is told, and all who watch them.</summary>
    public IEnumerable<Telling> AllTellings => [Telling, .. Watchers.Select(static watcher => watcher.Telling)];

    public void Hear(Match match, Happening happening)
    {
        foreach (var telling in AllTellings)
        {
            telling.Hear(match, happening);
        }
    }

    /// <summary>For what isn't about the match itself.</summary>
    public void Send(object message) => send(message);

    /// <summary>As <see cref="Send"/>, for what those who watch see as well.</summary>
    /// <param name="message">Made for what somebody knows.</param>
    public void SendToAll(Func<Knowledge, object> message)
    {
        send(message(Telling.Knowledge));

        foreach (var watcher in Watchers)
        {
            watcher.Send(message(watcher.Telling.Knowledge));
        }
    }

    /// <summary>Whether the player can let the other one see one more thing beside playing. Nobody could follow a flood of them.</summary>
    public bool MayShow(DateTimeOffset now)
    {
        var seenAt = (allSeenAt > now ? allSeenAt : now) + timeToSee;

        if (seenAt > now + (mostShown * timeToSee))
        {
            return false;
        }

        allSeenAt = seenAt;
        return true;
    }

    /// <summary>The player comes back and knows nothing.</summary>
    public void Resume(Match match, Game game)
    {
        Telling = new Telling(Number, game, say);
        Telling.Resume(match);
        Remember(match);
    }

    /// <summary>The next game begins. Clients keep the places on the board, which have the same identifiers.</summary>
    public void BeginAnew(Game game)
    {
        Telling.Knowledge.ForgetCards();
        Telling = new Telling(Number, game, say, Telling.Knowledge);
        (Asked, atLastAnswer) = (null, null);
        sinceLastAnswer.Clear();
        Declared.Clear();
        Watchers.ForEach(watcher => watcher.BeginAnew(game));
    }

    /// <summary>From here on the player can see once more what happens.</summary>
    public void Remember(Match match)
    {
        atLastAnswer = Telling.State(match);
        sinceLastAnswer.Clear();
    }

    /// <summary>Shows once more what has happened since the player's last answer. Clients wait for it, also if there is nothing.</summary>
    public void Replay(Guid game)
    {
        const string name = "Replay";
        var id = Guid.NewGuid();

        // It travels alone: so clients know at once that what follows is past.
        send(new StartSequence(id, name, []) { GameID = game });

        if (atLastAnswer is not null)
        {
            send(new SequenceMessage(id, Envelope.Of(atLastAnswer)));
            sinceLastAnswer.ForEach(send);
        }

        send(new SequenceMessage(id, Envelope.Of(new StopSequence(id, name) { GameID = game })));
    }

    private void say(object message)
    {
        if (message is not SequenceMessage { Msg.Value: SelectionMessage or SelectionFinished })
        {
            sinceLastAnswer.Add(message);
        }

        send(message);
    }
}
