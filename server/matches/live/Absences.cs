using vantrel.server.matches.messages;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>Which players of a match have gone, and how long the others wait for them. Whoever waits hears why.</summary>
internal sealed class Absences(LocalServer server, Table table, IReadOnlyList<Seat?> seats)
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan patienceOfComputer = TimeSpan.FromMinutes(30);

    private readonly Deadline?[] ends = new Deadline?[2];

    /// <summary>Whether the others know that a player's line is broken.</summary>
    private readonly bool[] isMissed = new bool[2];

    /// <summary>Those who have yet to come are waited for from now on.</summary>
    /// <param name="sessions">None for them, and for the computer.</param>
    public void Begin(IReadOnlyList<Session?> sessions)
    {
        foreach (var (seat, session) in sessions.Index())
        {
            ends[seat] = session is null && seats[seat] is not null ? endFor(seat) : null;
        }
    }

    /// <summary>
    /// The player's session is over. In their own game the computer waits for them as long as it would once that is closed: others may play there meanwhile.
    /// </summary>
    public void Leave(int seat)
    {
        if (server.Settings.IsPlayersOwn && isLonely(seat))
        {
            return;
        }

        ends[seat] = endFor(seat);
        tellOthers(seat, describe(seat));
    }

    /// <summary>The player's line is broken.</summary>
    /// <param name="left">How long their session still waits for another one.</param>
    public void Miss(int seat, TimeSpan left)
    {
        if (ends[seat] is null)
        {
            isMissed[seat] = true;
            tellOthers(seat, new PlayerDisconnected(idOf(seat), (int)(left + patienceWith(seat)).TotalSeconds));
        }
    }

    /// <summary>The player has another line.</summary>
    public void Regain(int seat)
    {
        if (isMissed[seat])
        {
            isMissed[seat] = false;
            tellOthers(seat, new PlayerReconnected(idOf(seat)));
        }
    }

    /// <summary>The player has come back with another session.</summary>
    public void End(int seat)
    {
        if (ends[seat] is not null)
        {
            tellOthers(seat, new PlayerReconnected(idOf(seat)));
        }

        (ends[seat], isMissed[seat]) = (null, false);
    }

    /// <summary>Tells a player who has just come whether the other one is there.</summary>
    public void Tell(int seat)
    {
        if (ends[1 - seat] is not null)
        {
            seats[seat]!.Send(describe(1 - seat) with { GameID = table.Game.ID });
        }
    }

    /// <summary>When a player who has gone loses the match; null while they are there.</summary>
    public Deadline? EndOfPatience(int seat) => ends[seat];

    private PlayerDisconnected describe(int seat) => new(idOf(seat), (int)(ends[seat]!.EndsAt - server.Time.GetUtcNow()).TotalSeconds);

    private void tellOthers(int seat, GameMessage message)
    {
        message.GameID = table.Game.ID;
        seats[1 - seat]?.SendToAll(_ => message);
        seats[seat]!.Watchers.ForEach(watcher => watcher.Send(message));
    }

    private Deadline endFor(int seat) => new(server.Settings, server.Time.GetUtcNow() + patienceWith(seat));

    private TimeSpan patienceWith(int seat) => isLonely(seat) ? patienceOfComputer : patience;

    /// <summary>Whether only the computer waits for them.</summary>
    private bool isLonely(int seat) => seats[1 - seat] is null && !table.Game.For.IsTimed;

    private Guid idOf(int seat) => table.Game.Players[seat].AccountID;
}
