using System.Threading.Channels;
using vantrel.server.accounts;
using vantrel.server.conversations.connection;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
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

    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan patienceOfComputer = TimeSpan.FromMinutes(30);

    private readonly Channel<Action> inbox = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });
    private readonly LocalServer server;
    private readonly Session?[] sessions;
    private readonly DateTimeOffset?[] goneSince = new DateTimeOffset?[2];
    private readonly HashSet<(Match Game, int Round)>[] turnsWithoutAnswer = [[], []];
    private readonly Seat?[] seats;

    // Many small messages follow from one answer. They travel together.
    private readonly List<Envelope>[] unsent = [[], []];
    private readonly Computer computer;

    /// <summary>Who plays against the computer. He finds the match again even if the server stops meanwhile.</summary>
    private readonly Account? guest;
    private Decision? kept;
    private Dice dice;

    /// <param name="record">How it begins, and what has been decided before.</param>
    /// <param name="sessions">None for the computer, and for players who have yet to come.</param>
    public LiveMatch(LocalServer server, Game game, MatchRecord record, Session?[] sessions)
    {
        this.server = server;
        this.sessions = sessions;
        dice = new Dice(~record.Setup.Seed);
        seats = [.. game.Players.Select((player, number) => player.IsPerson ? seat(number, player) : null)];
        Table = new Table(game, record, seats) { Time = server.Time };
        guest = seats.Count(seat => seat is not null) == 1 ? server.Accounts.Find(game.Players.First(player => player.IsPerson).AccountID) : null;
        computer = Lessons.OpponentOf(guest, server.Settings, ~record.Setup.Seed);

        Seat seat(int number, Participant player) => new(number, game, message => unsent[number].Add(Envelope.Of(message)))
        {
            Clock = player.ClockID is { } clock ? new Clock(clock, server.Settings) : null,
        };
    }

    public Table Table { get; }

    /// <summary>Whether its players can begin another one.</summary>
    public bool IsOver { get; private set; }

    public Game Game => Table.Game;

    private string howToSeeIt => $"To see it: ./serve --match '{Table.Match.Record}'";

    /// <summary>Does something in its turn, never at once.</summary>
    public void Post(Action letter) => inbox.Writer.TryWrite(letter);

    /// <summary>Until it is over.</summary>
    public async Task Play()
    {
        try
        {
            Table.Begin();

            while (!finish())
            {
                keep();
                send();

                // What has arrived by now counts, even if time runs out at this moment, and nobody waits for the computer to be heard.
                if (inbox.Reader.TryRead(out var letter))
                {
                    letter();
                }
                else if (!decideForComputer() && !lookAtClocks())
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
            tellOfFault();
        }
        finally
        {
            // First: clients may ask for the next match as soon as they hear the results.
            IsOver = true;
            send();
        }
    }

    /// <summary>The session is over, but the player can come back with another one.</summary>
    public void Leave(Session session) => Post(() =>
    {
        if (Array.IndexOf(sessions, session) is >= 0 and var seat)
        {
            goneSince[seat] = server.Time.GetUtcNow();
        }
    });

    public void ComeBack(int seat, Session session) => Post(() =>
    {
        (sessions[seat], goneSince[seat]) = (session, null);
        seats[seat]!.Send(MatchFound.For(Game, seat, isBack: true, Game.Players[Table.Match.Active].AccountID));
        Table.Resume(seat);
    });

    /// <summary>An answer that was never allowed is a fault of the client.</summary>
    public void Take(int seat, int counter, Func<offers.Offer, Knowledge, Answer?> read, bool namesOneFighter)
    {
        turnsWithoutAnswer[seat].Clear();

        if (!Table.Take(seat, counter, read, namesOneFighter))
        {
            server.Journal.Complain(Game.Players[seat].Name, $"gives an answer that nobody allowed. {howToSeeIt}");
            Table.GoBack(seat);
        }
    }

    /// <summary>Writes down how far a match against the computer has come whenever the player is asked. A server without a folder forgets everything anyway.</summary>
    private void keep()
    {
        if (guest is not null && server.Settings.DataFolder is not null && !Game.Series.HasSeveralGames
            && Table.Match.DecisionOf(Array.FindIndex(seats, seat => seat is not null)) is { } decision && decision != kept)
        {
            kept = decision;
            Matches.PrepareFor(guest, $"{Table.Match.Record}");
        }
    }

    private void send()
    {
        for (var seat = 0; seat < 2; seat++)
        {
            if (unsent[seat].Count > 0)
            {
                sessions[seat]?.Send(new MessageBundleMessage([.. unsent[seat]]));
                unsent[seat].Clear();
            }
        }
    }

    private bool decideForComputer()
    {
        for (var seat = 0; seat < 2; seat++)
        {
            if (seats[seat] is null && Table.Match.DecisionOf(seat) is { } decision)
            {
                var since = TimeProvider.System.GetTimestamp();
                var answer = computer.Decide(Table.Match, decision);
                server.Matches.NoteThought(TimeProvider.System.GetElapsedTime(since));
                Table.Decide(seat, answer);
                return true;
            }
        }

        return false;
    }

    /// <returns>Whether time was up for anybody.</returns>
    private bool lookAtClocks()
    {
        var now = server.Time.GetUtcNow();

        for (var seat = 0; seat < 2; seat++)
        {
            if (goneSince[seat] + patienceWith(seat) <= now)
            {
                Table.ResignMatch(seat);
                return true;
            }

            if (seats[seat]?.Clock?.EndsAt <= now && Table.Match.DecisionOf(seat) is { } decision)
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
        var next = Enumerable.Range(0, 2).SelectMany(seat => new[] { seats[seat]?.Clock?.EndsAt, goneSince[seat] + patienceWith(seat) }).Min();
        using var alarm = next is { } end
            ? new CancellationTokenSource(end > now ? end - now : TimeSpan.Zero, server.Time)
            : new CancellationTokenSource();
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(alarm.Token, server.Stopping);

        try
        {
            await inbox.Reader.WaitToReadAsync(stop.Token);
        }
        catch (OperationCanceledException) when (!server.Stopping.IsCancellationRequested)
        {
            // A clock has run out.
        }
    }

    private TimeSpan patienceWith(int seat) => seats[1 - seat] is null ? patienceOfComputer : patience;

    private bool finish()
    {
        if (Table.Match.Result is not { } result)
        {
            return false;
        }

        if (!Game.Series.IsOver)
        {
            server.Journal.Talk("a match", $"goes on with its next game. {howToSeeIt}");
            Table.BeginNext();
            return false;
        }

        server.Journal.Talk("a match", $"is over. {howToSeeIt}");

        if (guest is not null)
        {
            Matches.Forget(guest);

            if (result.Winner is { } winner && seats[winner] is not null)
            {
                Lessons.NoteWin(guest);
            }
        }

        foreach (var seat in seats.OfType<Seat>())
        {
            seat.Send(Endings.Results(Game.ID, result, Game.Players, server.Time.GetUtcNow()));
        }

        return true;
    }

    /// <summary>Clients know by the reason that nobody is to blame.</summary>
    private void tellOfFault()
    {
        foreach (var seat in seats.OfType<Seat>())
        {
            seat.Telling.Say(new GameEnded([], Game.Players.ToDictionary(player => player.AccountID, _ => "ServerCrash"), Draw: true));
            seat.Send(new VantrelGameCompleted(Game.ID, [], "Versus", server.Time.GetUtcNow().ToUnixTimeMilliseconds(), [], []));
        }

        // Otherwise he would be led back into it. Last, since writing may be what has failed.
        if (guest is not null)
        {
            Matches.Forget(guest);
        }
    }
}
