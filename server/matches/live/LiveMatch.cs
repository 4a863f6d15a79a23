using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards.live;
using vantrel.server.conversations.accountSettings;
using vantrel.server.conversations.matchmaking;
using vantrel.server.friends;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>
/// A match that is played now, as sessions and features know it. It goes on in a <see cref="MatchLoop"/> of its own: what they say waits in its inbox,
/// so that nobody who thinks long, or has much to tell, keeps a session from answering.
/// </summary>
internal sealed class LiveMatch
{
    /// <summary>Whoever comes back to a match after that doesn't know any more what they were doing.</summary>
    private static readonly TimeSpan longAgo = TimeSpan.FromDays(1);

    private readonly Inbox inbox = new();
    private readonly LocalServer server;
    private readonly Outbox outbox;
    private readonly Seat?[] seats;
    private readonly Absences absences;
    private readonly Timekeeper timekeeper;
    private readonly Watchers watchers;
    private readonly MatchLoop loop;

    /// <param name="record">How it begins, and what has been decided before.</param>
    /// <param name="sessions">None for the computer, and for players who have yet to come.</param>
    public LiveMatch(LocalServer server, Game game, MatchRecord record, Session?[] sessions)
    {
        this.server = server;
        outbox = new Outbox(sessions);

        // Whether the computer plays both sides, for whoever wants to watch.
        var isShow = !game.Players.Any(static player => player.IsPerson);
        seats = [.. game.Players.Select((player, number) => player.IsPerson || (isShow && number == 0) ? seat(number, player) : null)];
        Participant[] people = [.. game.Players.Where(static player => player.IsPerson)];

        // Who plays against the computer.
        var guest = people is [var only] ? server.Accounts.Find(only.AccountID) : null;
        var script = guest is null ? null : server.Content.Get<OwnMatches>().Of(game);
        var seed = record.Setup.SeedFor("computer");
        var opponent = script?.MakeOpponent(seed, server.Settings.ThinkingTime) as IPlayer
            ?? game.For.Skill?.MakeOpponent(server.Settings.ThinkingTime, seed)
            ?? Lessons.OpponentOf(guest, server.Settings, seed);
        Table = new Table(game, record, seats) { Settings = server.Settings, Guide = script?.MakeGuide(guest!, server.Cards.Set) };
        watchers = new Watchers(Table, seats, server.Time);
        absences = new Absences(server, Table, seats);
        timekeeper = new Timekeeper(Table, seats, sessions, absences);
        loop = new MatchLoop(
            server, Table, seats, inbox, outbox, absences, timekeeper, new ComputerSeats(server, Table, seats, watchers, opponent, isShow, seed), watchers);

        // Nobody waits for ever for an opponent who doesn't come at all. The computer is always there.
        if ((guest is null || game.For.IsTimed) && !isShow)
        {
            absences.Begin(sessions);
        }

        Seat seat(int number, Participant player) => new(number, game, message => outbox.Add(number, message))
        {
            Clock = player.ClockID is { } clock ? new Clock(clock, server.Settings) : null,
            IsBlocked = isBlocked(player, game.Players[1 - number]),
            LetsTurnsEnd = () => letsTurnsEnd(player),
        };
    }

    public Table Table { get; }

    /// <summary>Whether its players can begin another one.</summary>
    public bool IsOver => loop.IsOver;

    /// <inheritdoc cref="KeptMatch.IsElsewhere"/>
    public bool IsElsewhere => loop.IsElsewhere;

    public Game Game => Table.Game;

    /// <summary>When whoever has set the match ends it; null as long as it may go on.</summary>
    public Deadline? Deadline { get; set; }

    /// <summary>Whether there is something to be done, so that players may hear more at any moment.</summary>
    public bool IsBusy => !loop.IsAtRest || !inbox.IsEmpty;

    /// <summary>Does something in its turn, never at once.</summary>
    public void Post(Action deed) => inbox.Add(new Letter(deed));

    /// <summary>Somebody gives up for a player, unless the match is over by then.</summary>
    public void GiveUp(int seat) => Post(() =>
    {
        if (Table.Match.Result is null || Table.Between is not null)
        {
            Table.ResignMatch(seat);
        }
    });

    /// <summary>Does what a player's client wants, in its turn.</summary>
    /// <param name="tooLate">What happens instead if the match is over by then, for clients that wait for an answer.</param>
    /// <exception cref="NonsenseException">The client wants more than could ever be done.</exception>
    public void Post(Action deed, Session from, int seat, Action? tooLate = null)
    {
        if (!inbox.Add(new Letter(deed, from, seat, tooLate)))
        {
            throw new NonsenseException("The client says more than a match can hear.");
        }
    }

    /// <summary>Until it is over.</summary>
    public Task Play() => loop.Play();

    /// <summary>The session is over, but the player can come back with another one.</summary>
    public void Leave(Session session) => postAbout(session, absences.Leave);

    /// <summary>The player's line has been broken for a while. They may still get another one, and then go on with their session.</summary>
    /// <param name="time">How long they can do that.</param>
    public void Miss(Session session, TimeSpan time, Func<bool> isStillGone) => postAbout(session, seat =>
    {
        if (isStillGone())
        {
            absences.Miss(seat, time);
        }
    });

    /// <summary>The player has another line.</summary>
    public void Regain(Session session) => postAbout(session, absences.Regain);

    public void ComeBack(int seat, Session session) => Post(
        () =>
        {
            // Clients ask again if they hear nothing for long.
            var before = outbox.Sessions[seat];

            if (before is null)
            {
                // Their time begins only now.
                seats[seat]!.Asked = null;
            }

            absences.End(seat);
            outbox.Connect(seat, session);
            seats[seat]!.Send(MatchFound.For(Game, seat, isBack: true, Game.Players[Table.Match.Active].AccountID, isBetweenGames: Table.Between is not null));

            Table.Resume(seat, wasAway: before != session);

            absences.Tell(seat);
            watchers.TellPlayer(seat);

            if (before is null && server.Time.GetUtcNow() - DateTimeOffset.FromUnixTimeMilliseconds(Game.Began) > longAgo)
            {
                session.Send(new SystemMessage("match.waited"));
            }
        },
        session,
        seat,
        () => server.Matches.TellEnd(session, Game.ID));

    /// <summary>Somebody wants to watch one of the players.</summary>
    public void Watch(int seat, Session session, bool isStaff = false) =>
        inbox.Add(new Letter(() => watchers.Add(seat, session, isStaff), TooLate: () => session.Send(new ObserveGameError("observer.notplaying"))));

    /// <summary>Somebody doesn't watch any longer.</summary>
    /// <param name="isSentAway">Whether it wasn't the watcher's wish.</param>
    public void StopWatching(Session session, bool isSentAway = false) => Post(() => watchers.Remove(session, isSentAway));

    /// <summary>A player doesn't want to be watched.</summary>
    public void SendWatchersAway(int seat) => Post(() => watchers.SendAway(seat));

    /// <summary>Tells staff who watch what both players' decks are.</summary>
    public void TellDecks(Session session) => Post(() => watchers.TellDecks(session));

    /// <summary>A player changes their deck between two games, and is told what came of it.</summary>
    public void ChangeDeck(int seat, Func<Account, Edition, object> change)
    {
        if (server.Accounts.Find(Game.Players[seat].AccountID) is { } account)
        {
            seats[seat]!.Send(change(account, server.Cards));
        }
    }

    /// <summary>An answer that was never allowed is a fault of the client.</summary>
    public void Take(int seat, int counter, Func<Offer, Knowledge, Answer?> read, bool namesOneFighter)
    {
        if (!Table.Take(seat, counter, understand, namesOneFighter))
        {
            server.Journal.Complain(Game.Players[seat].Name, $"gives an answer that nobody allowed. {Table.HowToSeeIt}");
            Table.GoBack(seat);
        }

        // Only asked for while there is still something to answer.
        Answer? understand(Offer offer, Knowledge known)
        {
            var answer = read(offer, known);

            // Clients pass by themselves where nothing is worth doing, also if nobody sits there.
            if (offer.Decision.Question != Question.Response || answer is { Moves.Count: > 0 })
            {
                timekeeper.NoteAnswer(seat);
            }

            return answer;
        }
    }

    /// <summary>Does something in its turn for the player whose session it is, unless they have come back with another one by then.</summary>
    private void postAbout(Session session, Action<int> deed) => Post(() =>
    {
        if (outbox.SeatOf(session) is { } seat)
        {
            deed(seat);
        }
    });

    /// <summary>The computer learns nothing by what it waits for.</summary>
    private bool letsTurnsEnd(Participant player) => Game.Players.All(static one => one.IsPerson)
        && server.Accounts.Find(player.AccountID) is { } account && SetAccountSettings.Passes(account);

    private bool isBlocked(Participant player, Participant other) => player.IsPerson && other.IsPerson
        && server.Accounts.Find(player.AccountID) is { } one && server.Accounts.Find(other.AccountID) is { } by
        && server.Friends.Between(one, by).HasFlag(Tie.IsBlocked);
}
