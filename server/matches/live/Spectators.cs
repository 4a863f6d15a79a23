using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>Who watches which match, each one at a time. It may be over by now.</summary>
internal sealed class Spectators(LocalServer server)
{
    private readonly ConcurrentDictionary<Session, LiveMatch> watched = [];

    /// <summary>Somebody watches one of a match's players from now on, and nobody else.</summary>
    public void Begin(Session session, LiveMatch match, int seat, bool isStaff)
    {
        Stop(session);
        watched[session] = match;
        match.Watch(seat, session, isStaff);
    }

    public void Stop(Session session)
    {
        if (watched.TryRemove(session, out var match))
        {
            match.StopWatching(session);
        }
    }

    /// <summary>Neither of two players watches the other any longer, as the first one wants.</summary>
    public void StopBetween(Account one, Account other)
    {
        foreach (var (watcher, player) in (ReadOnlySpan<(Account, Account)>)[(one, other), (other, one)])
        {
            if (server.Registry.Of(watcher) is { } session && watched.TryGetValue(session, out var match)
                && match == server.Matches.Of(player)?.Match && watched.TryRemove(session, out _))
            {
                match.StopWatching(session, isSentAway: watcher == other);
            }
        }
    }

    /// <summary>Staff want to know the decks of the match that they watch.</summary>
    public void TellDecks(Session session)
    {
        if (watched.TryGetValue(session, out var match))
        {
            match.TellDecks(session);
        }
    }

    /// <summary>Whether the match that they watch has something to do just now.</summary>
    public bool IsBusyFor(Session session) => watched.TryGetValue(session, out var match) && match.IsBusy;
}
