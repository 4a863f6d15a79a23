using System.Collections.Concurrent;
using vantrel.server.accounts;

namespace vantrel.server.friends;

/// <summary>How often each player may do something within a time. Whoever signs in anew can't begin anew.</summary>
internal sealed class Pace(int most, TimeSpan time, TimeProvider clock)
{
    private readonly ConcurrentDictionary<Guid, Queue<DateTimeOffset>> done = [];

    /// <summary>Counts once more, unless that is too often.</summary>
    public bool TryGoOn(Account account)
    {
        var (mine, now) = (done.GetOrAdd(account.ID, static _ => []), clock.GetUtcNow());

        lock (mine)
        {
            while (mine.TryPeek(out var first) && now - first >= time)
            {
                mine.Dequeue();
            }

            if (mine.Count >= most)
            {
                return false;
            }

            mine.Enqueue(now);
            return true;
        }
    }
}
