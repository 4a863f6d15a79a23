using vantrel.server.storage;

namespace vantrel.server;

/// <summary>
/// The time by which all of the server goes. It never goes back, whatever becomes of the machine's clock, so nothing that was stored is still to
/// come. If the machine's was ahead and is set back, this one goes on from where it was, as fast as ever: days begin, and nobody waits for the
/// machine's to catch up. It is right again once the server was off for as long as it is ahead.
/// </summary>
internal sealed class ForwardClock : TimeProvider, IDisposable
{
    private static readonly TimeSpan betweenNotes = TimeSpan.FromMinutes(1);

    private readonly Lock turn = new();
    private readonly Lock noting = new();
    private readonly Database database;
    private readonly TimeProvider machine;
    private readonly ITimer notes;
    private DateTimeOffset latest;
    private TimeSpan ahead;
    private bool isOver;

    /// <param name="latest">
    /// When something was last stored. What is noted of the time can be older, and the first servers noted none: they followed the machine's clock
    /// wherever it went.
    /// </param>
    public ForwardClock(Database database, TimeProvider machine, DateTimeOffset latest)
    {
        (this.database, this.machine, this.latest) = (database, machine, latest);
        database.Run("CREATE TABLE IF NOT EXISTS clock (one INTEGER PRIMARY KEY CHECK (one = 1), latest INTEGER NOT NULL, ahead INTEGER NOT NULL)");

        if (database.Read("SELECT latest, ahead FROM clock", static row => (row.Number(0), row.Number(1))) is [var (moment, lead)])
        {
            (this.latest, ahead) = (new DateTimeOffset(Math.Max(moment, latest.UtcTicks), TimeSpan.Zero), new TimeSpan(lead));
        }

        notes = CreateTimer(_ => keep(), null, TimeSpan.Zero, betweenNotes);
    }

    public override long TimestampFrequency => machine.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => look().Time;

    public override long GetTimestamp() => machine.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        machine.CreateTimer(callback, state, dueTime, period);

    /// <summary>Before the database is closed.</summary>
    public void Dispose()
    {
        notes.Dispose();
        keep();

        lock (noting)
        {
            isOver = true;
        }
    }

    private (DateTimeOffset Time, TimeSpan Ahead) look()
    {
        lock (turn)
        {
            var time = machine.GetUtcNow();
            ahead = time >= latest ? TimeSpan.Zero : time + ahead >= latest ? ahead : latest - time;
            latest = time + ahead;
            return (latest, ahead);
        }
    }

    private void keep()
    {
        lock (noting)
        {
            if (isOver)
            {
                return;
            }

            try
            {
                var (time, lead) = look();

                // Another server that shares the data may be further ahead.
                database.Run(
                    """
                    INSERT INTO clock VALUES (1, ?, ?)
                    ON CONFLICT (one) DO UPDATE SET latest = excluded.latest, ahead = excluded.ahead WHERE excluded.latest >= latest
                    """,
                    time.UtcTicks,
                    lead.Ticks);
            }
            catch (IOException)
            {
                // The disk is full. The next note says the same.
            }
        }
    }
}
