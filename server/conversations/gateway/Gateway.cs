/*
 * Reads one frame from a connection, answers it with the game port's address, a place to wait in
 * or an error, and finishes the line. Serve handles the line and its failures, while answer
 * chooses by the message's name. The queue is shared by the connections that this gateway serves:
 * one request puts a place into it, and a later one on another connection redeems it.
 */
using System.Collections.Concurrent;
using vantrel.server.lines;
using vantrel.server.wire;

namespace vantrel.server.conversations.gateway;

/// <summary>Where every client asks first. It sends them on to the game's own port, or lets them wait.</summary>
internal sealed class Gateway(LocalServer server)
{
    /// <summary>After the time that a client was told to wait.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    /// <summary>Who waits, and until when their place is kept. Many never come back.</summary>
    private readonly ConcurrentDictionary<Guid, DateTimeOffset> queue = new();

    public async Task Serve(Line line)
    {
        line.Patience = Line.FirstPatience;

        try
        {
            if (await line.Read() is not { } frame)
            {
                return;
            }

            // A line that is refused gets the reason without its frame being opened.
            var answer = line.Misbehaviour.Refusal is { } reason ? GatewayError.Or(reason) : this.answer(frame);
            server.Journal.Talk("gateway", $"answers {answer.GetType().Name}");
            line.Write(Frame.Of(answer));
        }
        catch (NonsenseException nonsense)
        {
            server.Journal.Complain("gateway", nonsense.Message);
            line.Write(Frame.Error(nonsense.Message));
        }

        line.Finish();
        await line.ReadNothing();
    }

    private object answer(Frame frame)
    {
        var (name, value) = Envelope.Open(frame.Body);

        switch (name)
        {
            case nameof(RequestConnectionServiceWithVersion):
                Json.Read(name, value, typeof(RequestConnectionServiceWithVersion));

                if (server.QueueTime is { } wait)
                {
                    var (place, now) = (Guid.NewGuid(), server.Time.GetUtcNow());

                    // Expired places are swept when a new one is given out. ConcurrentDictionary
                    // allows removal during enumeration.
                    foreach (var (old, _) in queue.Where(one => one.Value < now))
                    {
                        queue.TryRemove(old, out _);
                    }

                    // With a wait of 30 seconds the place is kept for 90. It is added before the
                    // count, so whoever joins an empty queue is number 1.
                    queue[place] = now + wait + patience;
                    return new GatewayThrottled(place, queue.Count, (long)wait.TotalSeconds);
                }

                break;

            case nameof(RequestConnectionServiceWithLQToken):
                var request = (RequestConnectionServiceWithLQToken)Json.Read(name, value, typeof(RequestConnectionServiceWithLQToken));

                // The removal is also the check, so a place lets in one request even if two arrive
                // at once.
                if (!queue.TryRemove(request.SessionID, out _))
                {
                    return new GatewayError("login.serversFull");
                }

                break;

            default:
                throw new NonsenseException($"The gateway has no answer to {name}.");
        }

        return new ConnectionService($"127.0.0.1:{server.GamePort}");
    }
}
