using vantrel.server.conversations.connection;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>What the players of a match have yet to hear, and the sessions in which they hear it.</summary>
/// <param name="sessions">None for the computer, and for players who aren't there.</param>
internal sealed class Outbox(Session?[] sessions)
{
    // Many small messages follow from one answer. They travel together.
    private readonly List<Envelope>[] unsent = [[], []];

    public IReadOnlyList<Session?> Sessions => sessions;

    /// <summary>Null for a session that has lost its seat to a later one.</summary>
    public int? SeatOf(Session session) => Array.IndexOf(sessions, session) is >= 0 and var seat ? seat : null;

    /// <summary>A player hears from now on here what their seat is told.</summary>
    public void Connect(int seat, Session session) => sessions[seat] = session;

    public void Add(int seat, object message) => unsent[seat].Add(Envelope.Of(message));

    /// <summary>Nobody ever hears what hasn't been sent yet.</summary>
    public void Clear() => Array.ForEach(unsent, static messages => messages.Clear());

    /// <param name="onceLost">Done for the seat of each player who never hears it.</param>
    public void Send(Action<int>? onceLost = null)
    {
        foreach (var (seat, messages) in unsent.Index())
        {
            if (messages.Count == 0)
            {
                continue;
            }

            if (sessions[seat] is { } session)
            {
                session.SendNumbered(new MessageBundleMessage([.. messages]), onceLost is null ? null : () => onceLost(seat));
            }
            else
            {
                onceLost?.Invoke(seat);
            }

            messages.Clear();
        }
    }
}
