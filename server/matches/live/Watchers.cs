using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>All who watch a match. Their lines may break, and they may be slow: nobody waits for them.</summary>
internal sealed class Watchers(Table table, IReadOnlyList<Seat?> seats, TimeProvider time)
{
    /// <summary>Why somebody hears that they watch no longer, if they would have liked to.</summary>
    private const string kicked = "Kicked";

    private Game game => table.Game;

    private IEnumerable<Seat> players => seats.OfType<Seat>();

    public bool Any => players.Any(static player => player.Watchers.Count > 0);

    /// <summary>Somebody begins to watch one of the players.</summary>
    public void Add(int seat, Session session, bool isStaff)
    {
        var watcher = new Watcher(session, seat, game, isStaff);
        watcher.Send(MatchFound.For(game, seat, isBack: true, game.Players[table.Match.Active].AccountID));

        if (isStaff)
        {
            watcher.Send(new AdminObservingGame());
        }
        else
        {
            seats[seat]!.Send(new BeingObservedBy([session.Account!.ID]));
        }

        table.Watch(seat, watcher);
    }

    /// <param name="session">Whose player doesn't watch any longer.</param>
    /// <param name="isSentAway">Whether it wasn't their wish.</param>
    public void Remove(Session session, bool isSentAway)
    {
        foreach (var player in players)
        {
            remove(player, player.Watchers.Where(watcher => watcher.Session == session), isSentAway ? kicked : "");
        }
    }

    /// <summary>A player doesn't want to be watched. They don't know of staff.</summary>
    public void SendAway(int seat) => remove(seats[seat]!, seats[seat]!.Watchers.Where(static watcher => !watcher.IsStaff), kicked);

    /// <summary>A player who comes back hears who watches them.</summary>
    public void TellPlayer(int seat)
    {
        Guid[] friends = [.. seats[seat]!.Watchers.Where(static watcher => !watcher.IsStaff).Select(static watcher => watcher.Session.Account!.ID)];

        if (friends.Length > 0)
        {
            seats[seat]!.Send(new BeingObservedBy(friends));
        }
    }

    /// <summary>Tells staff who watch what both players' decks are.</summary>
    public void TellDecks(Session session)
    {
        if (players.Any(player => player.Watchers.Exists(watcher => watcher.IsStaff && watcher.Session == session)))
        {
            session.Send(new ObservingDecks(game.Players.Index().ToDictionary(static player => player.Item.AccountID, player => table.DeckOf(player.Index))));
        }
    }

    /// <summary>Who watched sees the result, and gets nothing for it.</summary>
    /// <param name="result">None if something went wrong.</param>
    public void TellEnd(MatchEnded? result)
    {
        foreach (var watcher in players.SelectMany(static player => player.Watchers))
        {
            watcher.Send(Endings.Results(game, result, time.GetUtcNow()));
        }
    }

    /// <summary>Sends all that they have yet to hear.</summary>
    public void Flush()
    {
        foreach (var player in players)
        {
            player.Watchers.ForEach(static watcher => watcher.Flush());
        }
    }

    private void remove(Seat player, IEnumerable<Watcher> watchers, string reason)
    {
        foreach (var watcher in watchers.ToArray())
        {
            watcher.Send(new StoppedObserving(reason) { GameID = game.ID });
            watcher.Flush();
            player.Watchers.Remove(watcher);

            if (!watcher.IsStaff)
            {
                player.Send(new StopBeingObservedBy([watcher.Session.Account!.ID]));
            }
        }
    }
}
