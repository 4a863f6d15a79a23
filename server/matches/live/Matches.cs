using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.conversations.decks;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.leagues;
using vantrel.server.matches.computer;
using vantrel.server.looks;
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
    /// <summary>Accounts of older servers have another note called "preparedMatch".</summary>
    private const string preparedMatch = "matchToFind";

    /// <summary>The note that says how the player's next match against the computer begins.</summary>
    private const string nextMatch = "nextMatch";

    private const int turnsBeforeShow = 6;

    /// <summary>Whoever has it may wait for the database, so nobody who stores things together may wait for it.</summary>
    private readonly Lock turn = new();
    private readonly ConcurrentDictionary<Guid, LiveMatch> playing = [];
    private readonly List<Waiting> queue = [];

    /// <summary>What each session watches. It may be over by now.</summary>
    private readonly ConcurrentDictionary<Session, LiveMatch> watched = [];
    private long longestThought;

    /// <summary>How long the computer has thought about one decision at most.</summary>
    public TimeSpan LongestThought => TimeSpan.FromTicks(Interlocked.Read(ref longestThought));

    /// <summary>The match that the player is in, and their seat. Anybody can ask at any time.</summary>
    public (LiveMatch Match, int Seat)? Of(Account account) => playing.TryGetValue(account.ID, out var match) && !match.IsOver
        ? (match, match.Game.Players[0].AccountID == account.ID ? 0 : 1)
        : null;

    /// <summary>Two who wait in the same queue play each other. After a while alone the computer takes the seat.</summary>
    /// <param name="entrant">The player.</param>
    /// <param name="queueName">A feature can have one of its own.</param>
    /// <param name="isPractice">Whether nothing is to depend on it.</param>
    /// <param name="purpose">What it is played for; null for what everybody plays.</param>
    /// <param name="alone">Makes the match against the computer; null for one against any deck.</param>
    /// <returns>Why not, as a key that clients know; none if the player waits now.</returns>
    public string? Join(Entrant entrant, string queueName, bool isPractice, Purpose? purpose = null, Func<MatchSetup>? alone = null)
    {
        var player = new Waiting(entrant, queueName, isPractice, purpose ?? new Purpose(), alone);
        Waiting? opponent;

        // Whoever wants to play against the computer meets nobody who wants the same at that moment.
        var isAlone = queueName == "VantrelSinglePlayer";

        lock (turn)
        {
            if (isBusy(entrant.Account) is { } reason)
            {
                return reason;
            }

            opponent = isAlone ? null : queue.Find(one => (one.Queue, one.IsPractice) == (queueName, isPractice));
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

    /// <summary>Begins a match between two players who have agreed on it, or whom a feature has brought together.</summary>
    /// <inheritdoc cref="Begin(Session, MatchSetup, Purpose, string, Participant?)"/>
    public string? Begin(Entrant one, Entrant other, Purpose purpose, string mode = Game.Ranked)
    {
        lock (turn)
        {
            if ((isBusy(one.Account) ?? isBusy(other.Account)) is { } reason)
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
            if (isBusy(player.Account) is { } reason)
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
            Session?[] sessions = [.. game.Players.Select(player => player.IsPerson && server.Accounts.Find(player.AccountID) is { } account ? server.Registry.Of(account) : null)];

            foreach (var session in sessions.OfType<Session>())
            {
                StopWatching(session);
            }

            return run(game with { Players = withClocks(game.For, [.. game.Players]) }, new MatchRecord(setup, []), sessions);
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
                run(new Game(Guid.NewGuid(), [player, Participants.Computer(server.Cards.Set, player, setup.Other.Deck, setup.Seed)], Game.Casual), match.Record, [null, null]);
            }
        }
    }

    /// <summary>Has the player's next match against the computer begin like this, whichever deck they choose.</summary>
    /// <param name="match">As matches are written down.</param>
    public static void PrepareNext(Account account, string match) => account.SetNote(nextMatch, match);

    /// <summary>What a match against the computer begins with that anybody can play.</summary>
    /// <param name="deck">The player's; any if there is none.</param>
    public MatchSetup AnySetup(IReadOnlyList<Printed>? deck = null)
    {
        var cards = server.Cards.Set;
        deck ??= anyDeck(cards);
        return new MatchSetup((ulong)Random.Shared.NextInt64(), new PlayerSetup(deck), new PlayerSetup(anyDeck(cards, except: deck)));
    }

    /// <summary>Begins the match in which the player is to find themselves once they have signed in, or goes on with one that the server's end has interrupted.</summary>
    /// <param name="account">The player.</param>
    /// <param name="opponent">Null for the computer.</param>
    /// <exception cref="FormatException">It can't be played with these cards. It is forgotten.</exception>
    public void Prepare(Account account, Account? opponent = null)
    {
        lock (turn)
        {
            if (Of(account) is not null)
            {
                return;
            }

            var cards = server.Cards;

            if (account.Note<Prepared>(preparedMatch) is { Match: { Length: > 0 } written } prepared)
            {
                PrepareFor(account, "");

                // Neither may have been here before.
                Totems.Begin(server, account);
                var player = Participants.PersonOf(account, cards);

                if (server.Content.Get<OwnMatches>().Named(written)?.Solitaire(cards.Set) is { } own)
                {
                    run(new Game(Guid.NewGuid(), [player, own.Opponent ?? Participants.Computer(cards.Set, player, own.Setup.Other.Deck, own.Setup.Seed)], Game.Casual) { For = own.Purpose }, new MatchRecord(own.Setup, []), [null, null]);
                    return;
                }

                var record = Repeated(written, cards.Set);
                if (opponent is not null)
                {
                    Totems.Begin(server, opponent);
                }

                var other = opponent is null ? Participants.Computer(cards.Set, player, record.Setup.Other.Deck, record.Setup.Seed) : Participants.PersonOf(opponent, cards);
                run(new Game(Guid.NewGuid(), withClocks(new Purpose(), player, other), Game.Casual) { Series = new Series(prepared.WinsNeeded) }, record, [null, null]);
            }
            else if (server.KeptMatches.Find(account) is var (id, game, kept))
            {
                try
                {
                    run(game, Repeated(kept, cards.Set), [null, null]);
                }
                catch (FormatException)
                {
                    server.KeptMatches.Forget(id, () => Lose(game.Players));
                    throw;
                }
            }
        }
    }

    /// <param name="match">As matches are written down, or the name of a guided one.</param>
    /// <param name="winsNeeded">How many games a player has to win.</param>
    public static void PrepareFor(Account account, string match, int winsNeeded = 1) => account.SetNote(preparedMatch, new Prepared(match, winsNeeded));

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
            if (isBusy(session.Account!) is not null)
            {
                return "observer.busy";
            }

            if (Of(player) is not var (match, seat))
            {
                return "observer.notplaying";
            }

            StopWatching(session);
            watched[session] = match;
            match.Watch(seat, session, isStaff);
            return null;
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

    public void StopWatching(Session session)
    {
        if (watched.TryRemove(session, out var match))
        {
            match.StopWatching(session);
        }
    }

    /// <summary>Neither of two players watches the other any longer, as the first one wants.</summary>
    public void StopWatching(Account one, Account other)
    {
        foreach (var (watcher, player) in (ReadOnlySpan<(Account, Account)>)[(one, other), (other, one)])
        {
            if (server.Registry.Of(watcher) is { } session && watched.TryGetValue(session, out var match) && match == Of(player)?.Match && watched.TryRemove(session, out _))
            {
                match.StopWatching(session, isSentAway: watcher == other);
            }
        }
    }

    public bool IsWatching(Session session) => watched.TryGetValue(session, out var match) && !match.IsOver;

    /// <summary>Whether a match that the player plays or watches has something to do just now.</summary>
    public bool IsBusyFor(Session session) =>
        (session.Account is { } account && playing.TryGetValue(account.ID, out var played) && played.IsBusy)
        || (watched.TryGetValue(session, out var seen) && seen.IsBusy);

    /// <summary>The session is over.</summary>
    public void Leave(Session session)
    {
        StopWatching(session);

        if (session.Account is { } account)
        {
            lock (turn)
            {
                queue.RemoveAll(one => one.Entrant.Session == session);
            }

            Of(account)?.Match.Leave(session);
        }
    }

    /// <summary>They run for people who keep others waiting: each other, or those who wait for the match's end.</summary>
    private static Participant[] withClocks(Purpose purpose, params Participant[] players) => purpose.IsTimed || players.All(static player => player.IsPerson)
        ? [.. players.Select(static player => player.IsPerson ? player with { ClockID = Guid.NewGuid() } : player)]
        : players;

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
                player.Entrant.Session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidQueue"));
            }
        }
    }

    /// <returns>Why the player can't begin a match, as a key that clients know; none if they can.</returns>
    private string? isBusy(Account account) =>
        Of(account) is not null ? "matchmaking.error.alreadyInGame"
        : queue.Exists(one => one.Entrant.Account.ID == account.ID) ? "matchmaking.error.alreadyInQueue"
        : null;

    private void begin(Entrant one, Entrant? other, string mode, Purpose purpose, MatchSetup? setup = null, Participant? opponent = null)
    {
        var cards = server.Cards;
        var first = person(one);

        if (other is null && one.Account.Note<string>(nextMatch) is { Length: > 0 } prepared)
        {
            one.Account.SetNote(nextMatch, "");
            setup = MatchRecord.Parse(prepared, cards.Set).Setup;
        }

        setup ??= other is null ? AnySetup(one.Deck) with { One = one.Setup } : new MatchSetup((ulong)Random.Shared.NextInt64(), one.Setup, other.Setup);
        opponent ??= other is null ? Participants.Computer(cards.Set, first, setup.Other.Deck, setup.Seed) : person(other);
        var game = new Game(Guid.NewGuid(), withClocks(purpose, first, opponent), mode) { For = purpose, Series = new Series(purpose.WinsNeeded) };
        StopWatching(one.Session);

        if (other is not null)
        {
            StopWatching(other.Session);
        }

        run(game, new MatchRecord(setup, []), [one.Session, other?.Session]);

        Participant person(Entrant player) => Participants.PersonOf(player.Account, cards, player.Chosen) with
        {
            // It is kept with the match.
            DeckName = player.DeckName is { Length: <= SaveDeck.LongestName } name ? name : null,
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
        });
        return match;
    }

    /// <param name="except">What the theme deck isn't to be like: nobody wants to play against their own cards.</param>
    private static IReadOnlyList<Printed> anyDeck(CardSet cards, IReadOnlyList<Printed>? except = null)
    {
        var decks = cards.Decks.Select(deck => PlayerSetup.Of(deck, cards).Deck).ToList();

        if (except is not null && decks.Count > 1)
        {
            decks.Remove(decks.MaxBy(deck => deck.Intersect(except).Count())!);
        }

        return Random.Shared.GetItems([.. decks], 1)[0];
    }

    private sealed record NonPlaymatSystemMessage(LocalizableText Message);

    private sealed record Prepared(string Match, int WinsNeeded);

    private sealed record Waiting(Entrant Entrant, string Queue, bool IsPractice, Purpose For, Func<MatchSetup>? Alone)
    {
        /// <summary>Clients can ask for less to depend on it, never for more.</summary>
        public string Mode => Queue switch
        {
            "VantrelOneVsOne" when !IsPractice => Game.Ranked,
            "VantrelOneVsOneExpedition" when !IsPractice => Game.Expedition,
            _ when For.Feature != "Versus" && !IsPractice => Game.Ranked,
            _ => Game.Casual,
        };
    }
}
