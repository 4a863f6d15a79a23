using vantrel.server.conversations.connection;
using vantrel.server.matches.happenings;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>
/// Somebody who watches one player's side of a match. They may know what that player knows, and are asked nothing. Staff also see what the
/// other one holds, and players don't hear of them.
/// </summary>
internal sealed class Watcher : IWitness
{
    private readonly List<Envelope> unsent = [];
    private readonly int seat;

    public Watcher(Session session, int seat, Game game, bool isStaff = false)
    {
        (Session, this.seat, IsStaff) = (session, seat, isStaff);
        Telling = new Telling(seat, game, Send, new Knowledge(game.Players, seesHands: isStaff));
    }

    public Session Session { get; }

    public bool IsStaff { get; }

    public Telling Telling { get; private set; }

    public void Hear(Match match, Happening happening) => Telling.Hear(match, happening);

    /// <summary>For what isn't about the match itself.</summary>
    public void Send(object message) => unsent.Add(Envelope.Of(message));

    /// <inheritdoc cref="Seat.BeginAnew"/>
    public void BeginAnew(Game game)
    {
        Telling.Knowledge.ForgetCards();
        Telling = new Telling(seat, game, Send, Telling.Knowledge);
    }

    /// <summary>Sends all that they have yet to hear.</summary>
    public void Flush()
    {
        if (unsent.Count > 0)
        {
            Session.Send(new MessageBundleMessage([.. unsent]));
            unsent.Clear();
        }
    }
}
