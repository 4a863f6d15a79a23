namespace vantrel.server.friends;

/// <summary>How often somebody may do something within a time.</summary>
internal sealed class Pace(int most, TimeSpan time)
{
    private readonly Queue<DateTimeOffset> done = [];

    /// <summary>Counts once more, unless that is too often.</summary>
    public bool TryGoOn(DateTimeOffset now)
    {
        while (done.TryPeek(out var first) && now - first >= time)
        {
            done.Dequeue();
        }

        if (done.Count >= most)
        {
            return false;
        }

        done.Enqueue(now);
        return true;
    }
}
