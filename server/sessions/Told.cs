namespace vantrel.server.sessions;

/// <summary>
/// What a client was told of something that changes, such as prices. Until it has acknowledged the last news its player may still go by what
/// they saw before.
/// </summary>
internal sealed class Told<T>(Session session)
{
    private readonly Lock turn = new();
    private readonly List<(uint Message, T What)> all = [];

    /// <summary>The last of it; none if the client was told nothing.</summary>
    public T? Last
    {
        get
        {
            lock (turn)
            {
                return all.Count > 0 ? all[^1].What : default;
            }
        }
    }

    /// <summary>All that the player may see right now; nothing if the client was told nothing.</summary>
    public T[] InSight
    {
        get
        {
            lock (turn)
            {
                forget();
                return [.. all.Select(static one => one.What)];
            }
        }
    }

    public void Tell(T what, object message)
    {
        lock (turn)
        {
            forget();
            all.Add((session.SendNumbered(message), what));
        }
    }

    /// <summary>What came before something that the client has heard is out of sight.</summary>
    private void forget() => all.RemoveRange(0, Math.Max(0, all.FindLastIndex(one => session.HasHeard(one.Message))));
}
