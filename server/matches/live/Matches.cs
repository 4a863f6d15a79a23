using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.leagues;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.computer;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>Who plays now, and who waits for somebody to play with.</summary>
internal sealed class Matches(LocalServer server)
{
    private const int turnsBeforeShow = 6;
    private const string locked = "matchmaking.error.LockedQueue";

    /// <summary>Whoever has it may wait for the database, so nobody who stores things together may wait for it.</summary>
    private readonly Lock turn = new();
    private readonly ConcurrentDictionary<Guid, LiveMatch> playing = [];

    /// <summary>How each player's last match has ended. They may just be on their way back into it.</summary>
    private readonly ConcurrentDictionary<Guid, VantrelGameCompleted> ended = [];
    private readonly List<Waiting> queue = [];
    private long longestThought;

    /// <summary>How long the computer has thought about one decision at most.</summary>
    public TimeSpan LongestThought => TimeSpan.FromTicks(Interlocked.Read(ref longestThought));

    public Spectators Spectators { get; } = new(server);

    /// <summary>The match that the player is in, and their seat. Anybody can ask at any time.</summary>
    public (LiveMatch Match, int Seat)? Of(Account account) => playing.TryGetValue(account.ID, out var match) && !match.IsOver
        ? (match, match.Game.Players[0].AccountID == account.ID ? 0 : 1)
        : null;

    /// <summary>The match in which a player finds themselves who has just signed in, also if they are being brought into it in this very moment.</summary>
    public LiveMatch? FindFor(Account newcomer)
    {
        lock (turn)
        {
            return Of(newcomer)?.Match;
        }
    }

    /// <summary>Two who wait in the same queue play each other. After a while alone the computer takes the seat.</summary>
    /// <param name="entrant">The player.</param>
    /// <param name="queueName">A feature can have one of its own.</param>
    /// <param name="isPractice">Whether nothing is to depend on it.</param>
    /// <param name="purpose">What it is played for; null for what everybody plays.</param>
    /// <param name="alone">Makes the match against the computer; null for one against any deck.</param>
    /// <param name="except">Whom the player doesn't meet, beside those who gave up against them at once; nobody if there are none.</param>
    /// <returns>Why not, as a key that clients know; none if the player waits now.</returns>
    public string? Join(
        Entrant entrant, string queueName, bool isPractice, Purpose? purpose = null, Func<MatchSetup>? alone = null, IEnumerable<Guid>? except = null)
    {
        var player = new Waiting(
            entrant, queueName, isPractice, purpose ?? new Purpose(), alone, [.. except ?? [], .. FairPlay.AvoidedBy(server, entrant.Account)]);
        Waiting? opponent;

        // Whoever wants to play against the computer meets nobody who wants the same at that moment.
        var isAlone = queueName == "VantrelSinglePlayer";

        // The call would cost them the match, and with it some of their rank.
        if (Leagues.LadderFor(player.For, player.Mode) is not null && server.Tournaments.CallSoon(entrant.Account))
        {
            return "tournament.error.other_cup";
        }

        lock (turn)
        {
            if (whyNot(entrant.Session, player.Part) is { } reason)
            {
                return reason;
            }

            opponent = isAlone ? null : queue.Find(player.CanMeet);
            entrant.Session.Send(new MatchQueueEntered((int)server.Settings.OpponentPatience.TotalSeconds));

            if (opponent is null)
            {
                queue.Add(player);
            }
            else
            {
                queue.Remove(opponent);
                begin(opponent.Entrant, player.Entrant, player.Mode, player.For);
            }
        }

        if (opponent is null)
        {
            _ = playAlone(player, isAlone ? TimeSpan.Zero : server.Settings.OpponentPatience);
        }

        return null;
    }

    /// <summary>A record that can be played on.</summary>
    /// <exception cref="FormatException">It can't be, with these cards.</exception>
    public static MatchRecord Repeated(string written, CardSet cards)
    {
        var record = MatchRecord.Parse(written, cards);
        record.Repeat();
        return record;
    }

    /// <summary>Whether the player waits for an opponent.</summary>
    public bool IsWaiting(Account account)
    {
        lock (turn)
        {
            return queue.Exists(one => one.Entrant.Account.ID == account.ID);
        }
    }

    /// <returns>Whether the player was waiting.</returns>
    public bool Cancel(Account account)
    {
        lock (turn)
        {
            return queue.RemoveAll(one => one.Entrant.Account.ID == account.ID) > 0;
        }
    }

    /// <summary>Part of the game has closed. Whoever waits there for an opponent goes home.</summary>
    public void LeaveClosed()
    {
        lock (turn)
        {
            foreach (var player in queue.FindAll(one => server.Features.IsClosed(one.Part, one.Entrant.Account)))
            {
                queue.Remove(player);
                player.Entrant.Session.Send(new MatchQueueJoinFailed(locked));
            }
        }
    }

    /// <summary>Begins a match between two players who have agreed on it, or whom a feature has brought together.</summary>
    /// <inheritdoc cref="Begin(Session, MatchSetup, Purpose, string, Participant?)"/>
    public string? Begin(Entrant one, Entrant other, Purpose purpose, string mode = Game.Ranked)
    {
        lock (turn)
        {
            if ((whyNot(one.Session, purpose.Part) ?? whyNot(other.Session, purpose.Part)) is { } reason)
            {
                return reason;
            }

            begin(one, other, mode, purpose);
            return null;
        }
    }

    /// <summary>Begins a match against the computer.</summary>
    /// <param name="session">The player's.</param>
    /// <param name="setup">They have the first side.</param>
    /// <param name="purpose">What it is played for.</param>
    /// <param name="mode">How much depends on it, as <see cref="Game.Mode"/> says.</param>
    /// <param name="opponent">Who the computer is; none for somebody whom its cards suit.</param>
    /// <returns>Why not, as a key that clients know; none if it begins.</returns>
    public string? Begin(Session session, MatchSetup setup, Purpose purpose, string mode = Game.Casual, Participant? opponent = null) =>
        Begin(new Entrant(session, setup.One.Deck), setup, purpose, mode, opponent);

    /// <summary>Begins a match against the computer for a player who is to be seen as they have chosen with their deck.</summary>
    /// <inheritdoc cref="Begin(Session, MatchSetup, Purpose, string, Participant?)"/>
    public string? Begin(Entrant player, MatchSetup setup, Purpose purpose, string mode = Game.Casual, Participant? opponent = null)
    {
        lock (turn)
        {
            if (whyNot(player.Session, purpose.Part) is { } reason)
            {
                return reason;
            }

            begin(player, null, mode, purpose, setup, opponent);
            return null;
        }
    }

    /// <summary>Begins a match that was set before, between players who do nothing else. Those who aren't there find themselves in it when they come.</summary>
    /// <param name="game">Who plays for what. Somebody whom the computer plays has the second seat.</param>
    /// <param name="setup">With what they begin.</param>
    public LiveMatch BeginSet(Game game, MatchSetup setup)
    {
        lock (turn)
        {
            queue.RemoveAll(one => game.Players.Any(player => player.AccountID == one.Entrant.Account.ID));
            Account?[] people = [.. game.Players.Select(player => player.IsPerson ? server.Accounts.Find(player.AccountID) : null)];

            foreach (var person in people.OfType<Account>())
            {
                // They can have begun one in this very moment. It would wait for them for ever.
                if (Of(person) is var (former, seat))
                {
                    former.GiveUp(seat);
                }
            }

            Session?[] sessions = [.. people.Select(person => person is null ? null : server.Registry.Of(person))];

            foreach (var session in sessions.OfType<Session>())
            {
                Spectators.Stop(session);
            }

            return run(game with { Players = Participants.WithClocks(game.For, [.. game.Players]) }, new MatchRecord(setup, []), sessions);
        }
    }

    /// <summary>Begins a match between two whom the computer plays, for whoever wants to watch. It has gone on for some turns already.</summary>
    /// <param name="player">Whose side is seen.</param>
    public void Show(Participant player, MatchSetup setup)
    {
        var (match, computer) = (Match.Begin(setup), new Computer(TimeSpan.Zero, setup.Seed));

        while (match.Result is null && match.Round < turnsBeforeShow && (match.DecisionOf(0) ?? match.DecisionOf(1)) is { } decision)
        {
            match.Answer(decision.Seat, computer.Decide(match, decision));
        }

        lock (turn)
        {
            if (!playing.ContainsKey(player.AccountID))
            {
                var other = Participants.Computer(server.Cards.Set, player, setup);
                run(new Game(Guid.NewGuid(), [player, other], Game.Casual), match.Record, [null, null]);
            }
        }
    }

    /// <summary>What a match against the computer begins with that anybody can play.</summary>
    /// <param name="deck">The player's; any if there is none.</param>
    public MatchSetup AnySetup(IReadOnlyList<Printed>? deck = null)
    {
        var cards = server.Cards.Set;
        deck ??= anyDeck(cards);
        return new MatchSetup((ulong)server.Chance.NextInt64(), new PlayerSetup(deck), new PlayerSetup(anyDeck(cards, except: deck)));
    }

    /// <summary>
    /// Begins the match in which the player is to find themselves once they have signed in, or goes on with one that the server's end has
    /// interrupted.
    /// </summary>
    /// <param name="account">The player.</param>
    /// <param name="opponent">Null for the computer.</param>
    /// <exception cref="FormatException">It can't be played with these cards. It is forgotten.</exception>
    public void Prepare(Account account, Account? opponent = null)
    {
        lock (turn)
        {
            if (Of(account) is var (match, _))
            {
                if (!match.IsElsewhere)
                {
                    return;
                }

                // They have gone on with it in another window, and may have ended it there.
                playing.TryRemove(account.ID, out _);
            }

            if (PreparedMatch.TakeForSignIn(account) is { } prepared)
            {
                var (game, record) = prepared.MakeFor(server, account, opponent);
                run(game, record, [null, null]);
            }
            else if (server.KeptMatches.Find(account) is var (_, known, kept))
            {
                try
                {
                    run(known, Repeated(kept, server.Cards.Set), [null, null]);
                }
                catch (FormatException)
                {
                    server.KeptMatches.Forget(known.ID, () => Lose(known.Players));
                    throw;
                }
            }
        }
    }

    /// <summary>A match is over.</summary>
    public void NoteEnd(Game game, MatchEnded result)
    {
        foreach (var player in game.Players.Where(static player => player.IsPerson))
        {
            ended[player.AccountID] = Endings.Results(game, result, server.Time.GetUtcNow());
        }
    }

    /// <summary>Somebody comes back to a match that is over.</summary>
    public void TellEnd(Session session, Guid game)
    {
        if (ended.TryGetValue(session.Account!.ID, out var results) && results.GameID == game)
        {
            session.Send(results);
        }

        session.Send(new GameDoesNotExist(game));
    }

    /// <summary>A match has ended without a result. Those who weren't there hear it when they come back.</summary>
    public void Lose(IEnumerable<Participant> absent)
    {
        foreach (var player in absent.Where(static player => player.IsPerson))
        {
            if (server.Accounts.Find(player.AccountID) is { } account)
            {
                server.Notices.Send(account, new NonPlaymatSystemMessage("general.gamecrash.body"));
            }
        }
    }

    /// <summary>Every match says so after each decision of the computer, and none may wait for players who are just being brought together.</summary>
    public void NoteThought(TimeSpan time)
    {
        var longest = Interlocked.Read(ref longestThought);

        while (time.Ticks > longest && Interlocked.CompareExchange(ref longestThought, time.Ticks, longest) is var now && now != longest)
        {
            longest = now;
        }
    }

    /// <summary>A player wants to watch another one, who plays now.</summary>
    /// <returns>Why they can't, as the key of a text; none if they can.</returns>
    /// <param name="isStaff">Whether they see what both players hold.</param>
    public string? Watch(Session session, Account player, bool isStaff = false)
    {
        lock (turn)
        {
            if (isBusy(session) is not null)
            {
                return "observer.busy";
            }

            if (Of(player) is not var (match, seat))
            {
                return "observer.notplaying";
            }

            Spectators.Begin(session, match, seat, isStaff);
            return null;
        }
    }

    /// <summary>Whether a match that the player plays or watches has something to do just now.</summary>
    public bool IsBusyFor(Session session) =>
        (session.Account is { } account && playing.TryGetValue(account.ID, out var played) && played.IsBusy)
        || Spectators.IsBusyFor(session);

    /// <summary>The session is over.</summary>
    public void Leave(Session session)
    {
        if (session.Account is { } account)
        {
            // From now on nothing begins for it any more.
            lock (turn)
            {
                queue.RemoveAll(one => one.Entrant.Session == session);
            }

            Spectators.Stop(session);
            Of(account)?.Match.Leave(session);
        }
    }

    private async Task playAlone(Waiting player, TimeSpan patience)
    {
        await Task.Delay(patience, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        lock (turn)
        {
            if (server.Stopping.IsCancellationRequested || !queue.Remove(player))
            {
                return;
            }

            try
            {
                begin(player.Entrant, null, player.Mode, player.For, player.Alone?.Invoke());
            }
            catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
            {
                // No session has asked for this, so nobody else would hear of it, and the player would wait for ever.
                server.Journal.Complain(player.Entrant.Account.Username, $"gets no match: {fault}");
                player.Entrant.Session.Send(new MatchQueueJoinFailed(locked));
            }
        }
    }

    /// <param name="session">The player's.</param>
    /// <param name="what">What the match would be played for, or the queue if that says more.</param>
    /// <returns>Why the player can't begin it, as a key that clients know; none if they can.</returns>
    private string? whyNot(Session session, string what) =>
        isBusy(session) ?? (server.Features.IsClosed(what, session.Account!) ? locked : null);

    /// <returns>
    /// Why the player can't begin any match, as a key that clients know; none if they can. Whoever has left or signed in elsewhere meanwhile would never come
    /// to it, and could begin no other.
    /// </returns>
    private string? isBusy(Session session) =>
        session.IsOver ? "matchmaking.error.InvalidAccount"
        : Of(session.Account!) is not null ? "matchmaking.error.alreadyInGame"
        : queue.Exists(one => one.Entrant.Account.ID == session.Account!.ID) ? "matchmaking.error.alreadyInQueue"
        : null;

    private void begin(Entrant one, Entrant? other, string mode, Purpose purpose, MatchSetup? setup = null, Participant? opponent = null)
    {
        var cards = server.Cards;

        // Such a deck can be played with all others. Without a ladder of its own the match counts for theirs.
        mode = mode == Game.Expedition && server.Features.IsClosed(mode) ? Game.Ranked : mode;
        var first = person(one);

        setup = (other is null ? PreparedMatch.TakeNext(one.Account, cards.Set) : null) ?? setup;
        setup ??= other is null ? AnySetup(one.Deck) with { One = one.Setup } : new MatchSetup((ulong)server.Chance.NextInt64(), one.Setup, other.Setup);
        opponent ??= other is null ? Participants.Computer(cards.Set, first, setup) : person(other);
        var game = new Game(Guid.NewGuid(), Participants.WithClocks(purpose, first, opponent), mode) { For = purpose, Series = new Series(purpose.WinsNeeded) };
        Spectators.Stop(one.Session);

        if (other is not null)
        {
            Spectators.Stop(other.Session);
        }

        run(game, new MatchRecord(setup, []), [one.Session, other?.Session]);

        Participant person(Entrant player) => Participants.PersonOf(player.Account, cards, player.Chosen) with
        {
            Rank = server.Leagues.RankOf(player.Account, Leagues.LadderFor(purpose, mode)),
        };
    }

    private LiveMatch run(Game game, MatchRecord record, Session?[] sessions)
    {
        game.Began = game.Began > 0 ? game.Began : server.Time.GetUtcNow().ToUnixTimeMilliseconds();
        var match = new LiveMatch(server, game, record, sessions);
        Guid[] players = [.. game.Players.Where(player => player.IsPerson).DefaultIfEmpty(game.Players[0]).Select(player => player.AccountID)];

        foreach (var player in players)
        {
            playing[player] = match;
        }

        // Only now: clients may say something in the match at once.
        for (var seat = 0; seat < sessions.Length; seat++)
        {
            sessions[seat]?.Send(MatchFound.For(game, seat));
        }

        _ = Task.Run(async () =>
        {
            await match.Play();

            // They may have begun the next one already.
            foreach (var player in players)
            {
                playing.TryRemove(KeyValuePair.Create(player, match));
            }

            foreach (var session in sessions.OfType<Session>())
            {
                server.Friends.TellPresence(session);
            }
        });
        return match;
    }

    /// <param name="except">What the theme deck isn't to be like: nobody wants to play against their own cards.</param>
    private IReadOnlyList<Printed> anyDeck(CardSet cards, IReadOnlyList<Printed>? except = null)
    {
        var decks = cards.Decks.Select(deck => PlayerSetup.Of(deck, cards).Deck).ToList();

        if (except is not null && decks.Count > 1)
        {
            decks.Remove(decks.MaxBy(deck => deck.Intersect(except).Count())!);
        }

        return server.Chance.GetItems([.. decks], 1)[0];
    }

    private sealed record Waiting(Entrant Entrant, string Queue, bool IsPractice, Purpose For, Func<MatchSetup>? Alone, HashSet<Guid> Except)
    {
        /// <summary>To which part of the game it belongs. Whoever plays for fun does so in any queue.</summary>
        public string Part => For.Feature != "Versus" ? For.Part : Queue switch
        {
            "VantrelOneVsOne" or "VantrelOneVsOneExpedition" when IsPractice => "VantrelOneVsOneCasual",
            _ => Queue,
        };

        /// <summary>Clients can ask for less to depend on it, never for more.</summary>
        public string Mode => Queue switch
        {
            "VantrelOneVsOne" when !IsPractice => Game.Ranked,
            "VantrelOneVsOneExpedition" when !IsPractice => Game.Expedition,
            _ when For.Feature != "Versus" && !IsPractice => Game.Ranked,
            _ => Game.Casual,
        };

        public bool CanMeet(Waiting other) => (Queue, IsPractice) == (other.Queue, other.IsPractice) && !other.Entrant.Session.IsOver
            && !Except.Contains(other.Entrant.Account.ID) && !other.Except.Contains(Entrant.Account.ID);
    }
}
