using vantrel.server.lines;
using vantrel.server.wire;

namespace vantrel.server.sessions;

/// <summary>
/// What goes to one client. Messages are numbered and kept until the client acknowledges them, so that none is missing when
/// the client goes on with its session on another line.
/// </summary>
internal sealed class Outbox(Line first)
{
    private readonly Lock turn = new();
    private readonly Dictionary<uint, Frame> unacknowledged = [];
    private readonly Misbehaviour misbehaviour = first.Misbehaviour;
    private Line? line = first;
    private Line? lost;
    private uint lastNumber;
    private bool acknowledges;

    public Misbehaviour Misbehaviour => misbehaviour;

    public void Send(FrameFlags flags, ReadOnlyMemory<byte> body)
    {
        lock (turn)
        {
            var frame = new Frame(++lastNumber, flags, body);

            // A client that acknowledges nothing cannot reconnect either.
            if (acknowledges)
            {
                unacknowledged.Add(frame.Number, frame);
            }

            line?.Write(frame);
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
            unacknowledged.Remove(number);
        }
    }

    /// <summary>Goes on with another line: first the greeting, then all that the client may have missed.</summary>
    public void Move(Line next, Frame greeting)
    {
        Line? old;

        lock (turn)
        {
            (old, line, lost) = (line, next, null);
            next.Misbehaviour = misbehaviour;
            next.Write(greeting);

            foreach (var frame in unacknowledged.Values.OrderBy(frame => frame.Number))
            {
                next.Write(frame);
            }
        }

        // The client may be back before the end of its old line was noticed.
        old?.Dispose();
    }

    /// <summary>False if the client has moved on to another line already.</summary>
    public bool Lose(Line ended)
    {
        lock (turn)
        {
            if (line != ended)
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
        }

        present?.Cut();
    }

    /// <summary>Sends what is still to be said and ends the line. Later messages go nowhere.</summary>
    public void Close(Frame lastWords)
    {
        lock (turn)
        {
            line?.Write(lastWords);
            line?.Finish();
            line = null;
            acknowledges = false;
            unacknowledged.Clear();
        }
    }
}
