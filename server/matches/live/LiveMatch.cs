using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards.live;
using vantrel.server.conversations.connection;
using vantrel.server.conversations.matchmaking;
using vantrel.server.friends;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>
/// A match that is played now. It is a loop of its own, apart from the sessions of its players: what they say waits in its inbox, so
/// that nobody who thinks long, or has much to tell, keeps a session from answering.
/// </summary>
internal sealed class LiveMatch
{
    private const int mostTurnsWithoutAnswer = 3;

    /// <summary>How often in a row the match can fail by itself before it is given up.</summary>
    private const int mostFaults = 3;

    /// <summary>How long a player whose time is up can still be heard.</summary>
    private static readonly TimeSpan grace = TimeSpan.FromSeconds(1);

    private readonly Inbox inbox = new();
    private readonly LocalServer server;
    private readonly Session?[] sessions;
    private readonly HashSet<(Match Game, int Round)>[] turnsWithoutAnswer = [[], []];
    private readonly Seat?[] seats;

    // Many small messages follow from one answer. They travel together.
    private readonly List<Envelope>[] unsent = [[], []];
    private readonly IPlayer computer;

    /// <summary>Who plays against the computer.</summary>
    private readonly Account? guest;

    private readonly Absences absences;
    private readonly KeptMatch kept;
    private readonly Watchers watchers;
    private readonly Consequences consequences;

    /// <summary>Whether the computer plays both sides, for whoever wants to watch.</summary>
    private readonly bool isShow;

    private DateTimeOffset nextMove;
    private Dice dice;
    private int faults;
    private volatile bool isAtRest;

    /// <param name="record">How it begins, and what has been decided before.</param>
    /// <param name="sessions">None for the computer, and for players who have yet to come.</param>
    public LiveMatch(LocalServer server, Game game, MatchRecord record, Session?[] sessions)
    {
        this.server = server;
        this.sessions = sessions;
        dice = new Dice(~record.Setup.Seed);
        isShow = !game.Players.Any(static player => player.IsPerson);
        seats = [.. game.Players.Select((player, number) => player.IsPerson || (isShow && number == 0) ? seat(number, player) : null)];
        Participant[] people = [.. game.Players.Where(static player => player.IsPerson)];
        guest = people is [var only] ? server.Accounts.Find(only.AccountID) : null;
        var script = guest is null ? null : server.Content.Get<OwnMatches>().Of(game);
        computer = script?.MakeOpponent(~record.Setup.Seed, server.Settings.ThinkingTime) as IPlayer
            ?? game.For.Skill?.MakeOpponent(server.Settings.ThinkingTime, ~record.Setup.Seed)
            ?? Lessons.OpponentOf(guest, server.Settings, ~record.Setup.Seed);
        Table = new Table(game, record, seats)
        {
            Time = server.Time, SidedeckTime = server.Settings.SidedeckTime, Guide = script?.MakeGuide(guest!, server.Cards.Set),
        };
        (kept, watchers) = (new KeptMatch(server, Table), new Watchers(Table, seats, server.Time));
        consequences = new Consequences(server, Table, seats, kept);

        absences = new Absences(Table, seats, server.Time);

        // Nobody waits for ever for an opponent who doesn't come at all. The computer is always there.
        if ((guest is null || game.For.IsTimed) && !isShow)
        {
            absences.Begin(sessions);
        }

        Seat seat(int number, Participant player) => new(number, game, message => unsent[number].Add(Envelope.Of(message)))
        {
            Clock = player.ClockID is { } clock ? new Clock(clock, server.Settings) : null,
            IsBlocked = isBlocked(player, game.Players[1 - number]),
        };
    }

    public Table Table { get; }

    /// <summary>Whether its players can begin another one.</summary>
    public bool IsOver { get; private set; }

    public Game Game => Table.Game;

    /// <summary>Whether there is something to be done, so that players may hear more at any moment.</summary>
    public bool IsBusy => !isAtRest || !inbox.IsEmpty;

    private string howToSeeIt => $"To see it: ./serve --match '{Table.Match.Record}'";

    /// <summary>Does something in its turn, never at once.</summary>
    public void Post(Action deed) => inbox.Add(new Letter(deed));

    /// <summary>Has the sentence on the board say something for a moment.</summary>
    public void Say(LocalizableText words) => Post(() => Table.Say(words));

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
    public async Task Play()
    {
        try
        {
            Table.Begin();
            tellOfAbsent();

            // Also one that was over when it was written down, or it would be found again and again.
            keep();

            while (!finish())
            {
                keep();
                send();

                if (!goOn())
                {
                    await wait();
                }
            }
        }
        catch (Exception) when (server.Stopping.IsCancellationRequested)
        {
            // Nothing can be written down any more, whatever the computer was still thinking about.
        }
        catch (Exception fault)
        {
            server.Journal.Complain("a match", $"the server failed: {fault}");
            consequences.TellOfFault(sessions);
            watchers.TellEnd(null);
        }
        finally
        {
            // First: clients may ask for the next match as soon as they hear the results.
            IsOver = true;
            send();

            // Otherwise it goes on when the server is back.
            if (!server.Stopping.IsCancellationRequested)
            {
                inbox.Close();
            }

            isAtRest = true;
        }
    }

    /// <summary>The session is over, but the player can come back with another one.</summary>
    public void Leave(Session session) => Post(() =>
    {
        if (Array.IndexOf(sessions, session) is >= 0 and var seat)
        {
            absences.Leave(seat);
        }
    });

    /// <summary>The player's line has been broken for a while. They may still get another one, and then go on with their session.</summary>
    /// <param name="time">How long they can do that.</param>
    public void Miss(Session session, TimeSpan time, Func<bool> isStillGone) => Post(() =>
    {
        if (Array.IndexOf(sessions, session) is >= 0 and var seat && isStillGone())
        {
            absences.Miss(seat, time);
        }
    });

    /// <summary>The player has another line.</summary>
    public void Regain(Session session) => Post(() =>
    {
        if (Array.IndexOf(sessions, session) is >= 0 and var seat)
        {
            absences.Regain(seat);
        }
    });

    public void ComeBack(int seat, Session session) => Post(
        () =>
        {
            // Clients ask again if they hear nothing for long.
            var wasAway = sessions[seat] != session;

            if (sessions[seat] is null)
            {
                // Their time begins only now.
                seats[seat]!.Asked = null;
            }

            absences.End(seat);
            sessions[seat] = session;
            seats[seat]!.Send(MatchFound.For(Game, seat, isBack: true, Game.Players[Table.Match.Active].AccountID, isBetweenGames: Table.Between is not null));

            Table.Resume(seat, wasAway);

            absences.Tell(seat);
            watchers.TellPlayer(seat);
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
            server.Journal.Complain(Game.Players[seat].Name, $"gives an answer that nobody allowed. {howToSeeIt}");
            Table.GoBack(seat);
        }

        // Only asked for while there is still something to answer.
        Answer? understand(Offer offer, Knowledge known)
        {
            var answer = read(offer, known);

            // Clients pass by themselves where nothing is worth doing, also if nobody sits there.
            if (offer.Decision.Question != Question.Response || answer is { Moves.Count: > 0 })
            {
                turnsWithoutAnswer[seat].Clear();
            }

            return answer;
        }
    }

    /// <summary>Matches that are set begin whoever is there. Those who are hear for whom they wait.</summary>
    private void tellOfAbsent()
    {
        foreach (var (seat, session) in sessions.Index())
        {
            if (session is { HasLine: false })
            {
                absences.Miss(seat, server.Settings.ReconnectDuration);
            }
            else if (session is not null)
            {
                absences.Tell(seat);
            }
        }
    }

    private bool isBlocked(Participant player, Participant other) => player.IsPerson && other.IsPerson
        && server.Accounts.Find(player.AccountID) is { } one && server.Accounts.Find(other.AccountID) is { } by
        && server.Friends.Between(one, by).HasFlag(Tie.IsBlocked);

    /// <summary>Does the next thing that there is to do. What fails halfway is undone, and costs only the client its session that wanted it.</summary>
    /// <returns>False if everybody waits.</returns>
    private bool goOn()
    {
        var (match, latest, series) = (Table.Match, Table.Match.Latest, Game.Series);
        var letter = null as Letter;

        try
        {
            // Whoever never falls silent wins no time by that.
            if (lookAtClocks(grace))
            {
                return true;
            }

            // What has arrived by now counts, even if time runs out at this moment, and nobody waits for the computer to be heard.
            letter = inbox.Take();
            letter?.Deed();
            var hasDone = letter is not null || decideForComputer() || lookAtClocks(TimeSpan.Zero);
            faults = letter is null ? 0 : faults;
            return hasDone;
        }
        catch (Exception fault) when (!server.Stopping.IsCancellationRequested && (letter?.From is not null || ++faults < mostFaults))
        {
            server.Journal.Complain(letter?.From?.Who ?? "a match", $"the server failed: {fault}");
            Array.ForEach(unsent, static messages => messages.Clear());
            Table.GoBackTo(match.RecordUpTo(latest), series);
            letter?.From?.End("The server failed.");
            return true;
        }
    }

    /// <summary>Nobody misses a match that the computer plays by itself.</summary>
    private void keep()
    {
        if (!isShow)
        {
            kept.Write();
        }
    }

    /// <param name="onceLost">Done for the seat of each player who never hears it.</param>
    private void send(Action<int>? onceLost = null)
    {
        foreach (var (seat, messages) in unsent.Index())
        {
            if (messages.Count == 0)
            {
                continue;
            }

            if (sessions[seat] is { } session)
            {
                session.SendNumbered(new MessageBundleMessage([.. messages]), onceLost is null ? null : () => onceLost(seat));
            }
            else
            {
                onceLost?.Invoke(seat);
            }

            messages.Clear();
        }

        watchers.Flush();
    }

    /// <summary>A player hasn't seen the end, and reads of it once they are back.</summary>
    private void tellLater(int seat, MatchEnded result)
    {
        // Whoever has signed in before it was over is on their way here, and asks.
        if (server.Accounts.Find(Game.Players[seat].AccountID) is { } account && (IsOver || server.Registry.Of(account) is null or { IsOver: true }))
        {
            server.Notices.Send(account, new NonPlaymatSystemMessage(
                result.Winner is not { } winner ? "match.away.draw" : winner == seat ? "match.away.won" : "match.away.lost"));
        }
    }

    private bool decideForComputer()
    {
        for (var seat = 0; seat < 2; seat++)
        {
            if ((seats[seat] is null || isShow) && Table.Match.DecisionOf(seat) is { } decision)
            {
                if (isShow && !tryShowNext())
                {
                    return false;
                }

                var since = TimeProvider.System.GetTimestamp();

                // What has failed once would fail again.
                var answer = faults == 0 ? computer.Decide(Table.Match, decision) : Chance.Answer(decision, ref dice);
                server.Matches.NoteThought(TimeProvider.System.GetElapsedTime(since));
                Table.Decide(seat, answer);
                return true;
            }
        }

        return false;
    }

    /// <summary>People see what happens one after the other. Nothing does while nobody watches.</summary>
    private bool tryShowNext()
    {
        var now = server.Time.GetUtcNow();

        if (!watchers.Any || now < nextMove)
        {
            return false;
        }

        nextMove = now + TimeSpan.FromMilliseconds(Random.Shared.Next(1200, 3000));
        return true;
    }

    /// <param name="late">How long ago time has to have run out.</param>
    /// <returns>Whether time was up for anybody.</returns>
    private bool lookAtClocks(TimeSpan late)
    {
        var now = server.Time.GetUtcNow() - late;

        for (var seat = 0; seat < 2; seat++)
        {
            if (absences.EndOfPatience(seat) <= now)
            {
                Table.ResignMatch(seat);
                return true;
            }

            if (endOfTimeOf(seat) <= now && Table.Match.DecisionOf(seat) is { } decision)
            {
                if (decision.Question == Question.Main)
                {
                    turnsWithoutAnswer[seat].Add((Table.Match, Table.Match.Round));
                }

                if (turnsWithoutAnswer[seat].Count == mostTurnsWithoutAnswer)
                {
                    Table.ResignMatch(seat);
                }
                else
                {
                    Table.DecideFor(seat, decision, ref dice);
                }

                return true;
            }
        }

        return false;
    }

    private async Task wait()
    {
        var now = server.Time.GetUtcNow();
        var next = Enumerable.Range(0, 2).SelectMany(seat => new[] { endOfTimeOf(seat), absences.EndOfPatience(seat) })
            .Append(isShow && watchers.Any ? nextMove : null).Append(Table.Between?.EndsAt).Min();
        using var alarm = next is { } end
            ? new CancellationTokenSource(end > now ? end - now : TimeSpan.Zero, server.Time)
            : new CancellationTokenSource();
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(alarm.Token, server.Stopping);

        try
        {
            isAtRest = true;
            await inbox.Wait(stop.Token);
        }
        catch (OperationCanceledException) when (!server.Stopping.IsCancellationRequested)
        {
            // A clock has run out.
        }
        finally
        {
            isAtRest = false;
        }
    }

    /// <summary>When a player's time is up, if they have to decide. They have all of it left until they come to their place.</summary>
    private DateTimeOffset? endOfTimeOf(int seat) => sessions[seat] is null || Table.Match.DecisionOf(seat) is null ? null : seats[seat]?.Clock?.EndsAt;

    private bool finish()
    {
        if (Table.Match.Result is not { } result)
        {
            return false;
        }

        if (!Game.Series.IsOver)
        {
            if (Table.Between is not { } between)
            {
                server.Journal.Talk("a match", $"goes on with its next game. {howToSeeIt}");
                Table.BeginSidedecking();
            }
            else if (between.IsOver(server.Time.GetUtcNow()))
            {
                Table.BeginNext();
            }

            return false;
        }

        server.Journal.Talk("a match", $"is over. {howToSeeIt}");

        watchers.TellEnd(result);

        // Nothing follows for anybody.
        if (isShow)
        {
            return true;
        }

        server.Matches.NoteEnd(Game, result);

        // Everybody hears how it ended before they hear what they get for it.
        send(seat => tellLater(seat, result));

        consequences.Follow(result, () => IsOver = true);
        return true;
    }
}
