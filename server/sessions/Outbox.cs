using vantrel.server.lines;
using vantrel.server.wire;

namespace vantrel.server.sessions;

/// <summary>
/// What goes to one client. Messages are numbered and kept until the client acknowledges them, so that none is missing when
/// the client goes on with its session on another line.
/// </summary>
internal sealed class Outbox(Line? first)
{
    /// <summary>In bytes, all messages together.</summary>
    private const long mostUnacknowledged = 64 << 20;

    private readonly Lock turn = new();
    private readonly Dictionary<uint, Frame> unacknowledged = [];
    private readonly Dictionary<uint, Action> losses = [];
    private Line? line = first;
    private Line? lost;
    private Frame? lastWords;
    private uint lastNumber;
    private long unacknowledgedBytes;
    private bool acknowledges;

    public Misbehaviour Misbehaviour { get; } = first?.Misbehaviour ?? new();

    public bool IsClosed => Volatile.Read(ref lastWords) is not null;

    /// <summary>Whether the client has acknowledged all that it was sent.</summary>
    public bool HasArrived
    {
        get
        {
            lock (turn)
            {
                return unacknowledged.Count == 0;
            }
        }
    }

    /// <summary>Whether the client has a line, as far as anybody knows.</summary>
    public bool HasLine
    {
        get
        {
            lock (turn)
            {
                return line is not null;
            }
        }
    }

    /// <summary>Whether the client takes message after message without acknowledging them.</summary>
    public bool IsOverfull => Volatile.Read(ref unacknowledgedBytes) > mostUnacknowledged;

    /// <param name="message">The message.</param>
    /// <param name="onceLost">Done if the outbox is closed before the client has acknowledged it, or was already.</param>
    /// <returns>Its number.</returns>
    public uint Send(Frame message, Action? onceLost = null)
    {
        lock (turn)
        {
            if (lastWords is null)
            {
                var frame = message with { Number = ++lastNumber };

                // A client that acknowledges nothing cannot reconnect either.
                if (acknowledges)
                {
                    unacknowledged.Add(frame.Number, frame);
                    unacknowledgedBytes += frame.Body.Length;

                    if (onceLost is not null)
                    {
                        losses.Add(frame.Number, onceLost);
                    }
                }

                line?.Write(frame);
                return frame.Number;
            }
        }

        onceLost?.Invoke();
        return lastNumber;
    }

    /// <summary>Whether the client has acknowledged a message, or never does.</summary>
    public bool HasHeard(uint number)
    {
        lock (turn)
        {
            return !unacknowledged.ContainsKey(number);
        }
    }

    /// <summary>What matters to the present line only, which a message does not.</summary>
    public void SendNow(Frame frame)
    {
        lock (turn)
        {
            line?.Write(frame);
        }
    }

    public void Acknowledged(uint number)
    {
        lock (turn)
        {
            acknowledges = true;

            if (unacknowledged.Remove(number, out var frame))
            {
                unacknowledgedBytes -= frame.Body.Length;
                losses.Remove(number);
            }
        }
    }

    /// <summary>
    /// Goes on with another line: first the greeting, then all that the client may have missed. If the outbox is closed the
    /// client hears its last words. False then.
    /// </summary>
    public bool Move(Line next, Frame greeting)
    {
        Line? old;

        lock (turn)
        {
            if (lastWords is not null)
            {
                next.Write(lastWords);
                next.Finish();
                return false;
            }

            (old, line, lost) = (line, next, null);
            next.Misbehaviour = Misbehaviour;
            next.Write(greeting);

            foreach (var frame in unacknowledged.Values.OrderBy(frame => frame.Number))
            {
                next.Write(frame);
            }
        }

        // The client may be back before the end of its old line was noticed.
        old?.Dispose();
        return true;
    }

    /// <summary>False if the client has moved on to another line already, or was to go.</summary>
    public bool Lose(Line ended)
    {
        lock (turn)
        {
            if (line != ended && lost != ended)
            {
                return false;
            }

            (line, lost) = (null, ended);
            return true;
        }
    }

    /// <summary>Whether the client has not come back since it lost this line.</summary>
    public bool Misses(Line ended)
    {
        lock (turn)
        {
            return lost == ended;
        }
    }

    public void Cut()
    {
        Line? present;

        lock (turn)
        {
            present = line;
            (line, lost) = (null, present ?? lost);
        }

        present?.Dispose();
    }

    /// <summary>Says what is still to be said and ends the line. Later messages go nowhere. False if it was closed before.</summary>
    public bool Close(Frame words)
    {
        Action[] lost;

        lock (turn)
        {
            if (lastWords is not null)
            {
                return false;
            }

            lastWords = words;
            line?.Write(words);
            line?.Finish();
            line = null;
            unacknowledged.Clear();
            lost = [.. losses.OrderBy(static one => one.Key).Select(static one => one.Value)];
            losses.Clear();
        }

        // They may send something to others, who may be closing just then.
        Array.ForEach(lost, static tell => tell());
        return true;
    }
}
