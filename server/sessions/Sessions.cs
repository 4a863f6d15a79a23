using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.conversations.connection;
using vantrel.server.lines;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.sessions;

/// <summary>All sessions, by their tokens and by the accounts that play.</summary>
internal sealed class Sessions(LocalServer server)
{
    /// <summary>The note that names an account's latest session.</summary>
    private const string latest = "Session";

    private const string elsewhere = "The account signed in elsewhere.";

    private static readonly TimeSpan nap = TimeSpan.FromSeconds(0.5);

    private readonly ConcurrentDictionary<string, Session> all = new();
    private readonly Dictionary<Guid, Session> players = [];

    /// <summary>Those that are not over, in no order.</summary>
    public IEnumerable<Session> Open => all.Values.Where(session => !session.IsOver);

    /// <summary>Serves a line whose first frame begins a session or goes on with one.</summary>
    public async Task Serve(Line line)
    {
        var session = null as Session;

        try
        {
            line.Patience = Line.FirstPatience;

            while (await line.Read(session is { Stage: Stage.SignedIn }) is { } frame)
            {
                if (session is null && frame.Flags == FrameFlags.ReconnectSession)
                {
                    session = find(frame);

                    if (session is null)
                    {
                        // The server was started anew, or the player was away for too long: nothing is wrong with that.
                        server.Journal.Talk("a client", "comes back to a session that is gone");
                        await refuse(line, "There is no such session.");
                        return;
                    }

                    session.Move(line);
                }
                else
                {
                    session ??= begin(line);
                    session.Receive(frame);
                }

                if (!session.IsOver)
                {
                    // Clients that play say something every few seconds. Opponents must not wait for one who has vanished.
                    line.Patience = session.Stage == Stage.SignedIn ? server.Settings.LongestSilence : Timeout.InfiniteTimeSpan;
                }
            }
        }
        catch (NonsenseException nonsense)
        {
            server.Journal.Complain(session?.Who ?? "a client", nonsense.Message);

            if (session is null)
            {
                await refuse(line, nonsense.Message);
                return;
            }

            session.End(nonsense.Message);
            await line.ReadNothing();
        }
        finally
        {
            session?.Lose(line);
        }
    }

    /// <summary>Makes it the one session of the account.</summary>
    public void SignIn(Session session, Account account)
    {
        // Together: if they sign in twice at the same moment, both ways have to name the same session, or neither would stay.
        var earlier = account.Database.Together(() =>
        {
            account.SetNote(latest, session.ID);

            lock (players)
            {
                var former = players.GetValueOrDefault(account.ID);
                players[account.ID] = session;
                return former;
            }
        });
        earlier?.End(elsewhere, new AccountDuplicateLogin());
    }

    /// <summary>
    /// Ends a session whose player has signed in at another server that shares the data, as when they have opened the game twice. Their match goes on
    /// there.
    /// </summary>
    /// <returns>Whether it is over.</returns>
    public bool EndIfElsewhere(Session session)
    {
        if (session is not { Stage: Stage.SignedIn, Account: { } account } || !isElsewhere(session, account))
        {
            return false;
        }

        session.End(elsewhere, new AccountDuplicateLogin());
        return true;
    }

    /// <summary>
    /// What is due at its time is for the server where the player is, or they wouldn't hear of it. One that runs inside their game and has nobody waits here
    /// until they are back: they may have opened the game twice, and be in the other window.
    /// </summary>
    public async Task WaitForPlayer(CancellationToken stop)
    {
        while (isDeserted() && !stop.IsCancellationRequested)
        {
            await Task.Delay(nap, server.Time, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>That of the player, once they have signed in.</summary>
    public Session? Of(Account account)
    {
        lock (players)
        {
            return players.GetValueOrDefault(account.ID) is { Stage: Stage.SignedIn } session ? session : null;
        }
    }

    /// <summary>Says something to the player if they are there, once all is stored from which it follows.</summary>
    public void Tell(Account account, object message) => account.Database.OnceStored(() => Of(account)?.Send(message));

    /// <summary>Forgets an account that was closed, unless somebody still plays it. They never come back to a match, so nobody there waits for them.</summary>
    public void DeleteIfClosed(Account account)
    {
        lock (players)
        {
            if (players.ContainsKey(account.ID))
            {
                return;
            }
        }

        if (Accounts.IsClosed(account) && server.Matches.Of(account) is var (match, seat))
        {
            match.GiveUp(seat);
        }

        server.Accounts.DeleteIfClosed(account);
    }

    /// <summary>A session that ended is kept for as long as its client may try to go on with it, to tell it why it cannot.</summary>
    public async Task Forget(Session session)
    {
        try
        {
            leave(session);
        }
        catch (Exception fault)
        {
            // Nobody waits for this, so nobody else would hear of it.
            server.Journal.Complain(session.Who, $"has left something behind: {fault}");
        }

        await server.WaitForReconnect();
        all.TryRemove(session.Token, out _);
    }

    private bool isDeserted()
    {
        lock (players)
        {
            return server.Settings.IsPlayersOwn && players.Count == 0;
        }
    }

    private bool isElsewhere(Session session, Account account)
    {
        try
        {
            return server.Settings.DataFolder is not null && account.Note<Guid?>(latest) is { } last && last != session.ID;
        }
        catch (StorageException)
        {
            // Most of what players do needs no disk, so they can go on.
            return false;
        }
    }

    private void leave(Session session)
    {
        server.Matches.Leave(session);
        server.LiveRounds.Onlookers.Remove(session);

        if (session.Account is not { } account)
        {
            return;
        }

        bool isGone;

        lock (players)
        {
            isGone = players.GetValueOrDefault(account.ID) == session && players.Remove(account.ID);
        }

        if (isGone && !server.Stopping.IsCancellationRequested)
        {
            server.Friends.TellFriends(account);
        }

        // Also if the player has signed in elsewhere: that client knows nothing of them.
        server.Challenges.EndAllOf(account);
        server.Invitations.EndAllOf(account);
        server.Companions.Challenges.End(account);

        server.PatientWriter.Write(session.Who, () => DeleteIfClosed(account));
    }

    private Session begin(Line line)
    {
        var session = new Session(server, line);
        all[session.Token] = session;
        return session;
    }

    /// <returns>Null if it is gone.</returns>
    private Session? find(Frame frame)
    {
        var (name, value) = Envelope.Open(frame.Body);
        return name == nameof(ReconnectSession)
            ? all.GetValueOrDefault(((ReconnectSession)Json.Read(name, value, typeof(ReconnectSession))).Session)
            : throw new NonsenseException($"{name} finds no session.");
    }

    private static async Task refuse(Line line, string reason)
    {
        line.Write(Frame.Error(reason));
        line.Finish();
        await line.ReadNothing();
    }
}
