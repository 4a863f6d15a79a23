using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Line = vantrel.server.lines.Line;
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.certificates;
using vantrel.server.content;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.conversations.gateway;
using vantrel.server.conversations.matchmaking;
using vantrel.server.conversations.singles;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.economy.products;
using vantrel.server.economy.singles;
using vantrel.server.friends;
using vantrel.server.leagues;
using vantrel.server.lines;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.notifications;
using vantrel.server.points;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.rewards.chests;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.storage;
using vantrel.server.texts;
using vantrel.server.tournaments;
using vantrel.server.tournaments.drafts;
using vantrel.server.tournaments.live;
using vantrel.server.web;
using vantrel.server.web.control;
using vantrel.server.wire;

namespace vantrel.server;

/// <summary>
/// The other side of the game for this machine alone: gateway, game server and web services. Any number of them can run in a
/// process.
/// </summary>
public sealed class LocalServer : IDisposable
{
    /// <summary>The version of the game whose clients it understands.</summary>
    public const string GameVersion = "1.59.1.9674";

    /// <summary>With it and a situation's name as the user name, anyone signs in to a test account in that situation, if the server is for developers.</summary>
    public const string TestPassword = "test";

    private const int mostLetters = 100;

    private static readonly TimeSpan farewell = TimeSpan.FromMilliseconds(200);

    private readonly CancellationTokenSource stopping = new();
    private readonly TaskCompletionSource isWhole = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly ConcurrentQueue<string> letters = new();
    private readonly Task<LiveContent> content;
    private readonly Task<CertificateAuthority> authority;
    private readonly Database database;
    private readonly Listener gatewayListener;
    private readonly Listener gameListener;
    private readonly WebServer webServer;

    private LocalServer(LocalServerSettings settings)
    {
        Settings = settings;
        Stopping = stopping.Token;
        FirstSituation = Situation.Named(settings.Situation);
        Journal = new Journal(settings.Log, settings.LogsConversations);
        Registry = new Sessions(this);
        Matches = new Matches(this);
        Control = settings.IsForDevelopers ? new ControlKey() : null;

        // Each takes as long as all the rest.
        content = Task.Run(() => new LiveContent(settings));
        authority = Task.Run(() => settings.CertificateFolder is { } certificates
            ? CertificateAuthority.In(Path.Combine(Directory.CreateDirectory(certificates).FullName, LocalServerSettings.AuthorityFile))
            : CertificateAuthority.InMemory);

        if (settings.DataFolder is { } folder)
        {
            Directory.CreateDirectory(folder);
            database = new Database(Path.Combine(folder, "server.db"));

            if (DamagedData is { } old)
            {
                Journal.Note("the server", $"could not read its data and has begun anew. The old data is kept in {old}.");
            }

            Accounts = new Accounts(database, settings.Time, Passwords.Rounds);
        }
        else
        {
            database = new Database(null);

            // Nobody can steal these hashes, and tests need not wait for them.
            Accounts = new Accounts(database, settings.Time, passwordRounds: 1);
        }

        KeptMatches = new KeptMatches(database);
        Friends = new Friends(database, this);
        Challenges = new Challenges(this);
        Invitations = new Invitations(this);
        Companions = new Companions(this);
        PatientWriter = new PatientWriter(Journal, settings.Time, Stopping);
        Tokens = new Tokens(database, Accounts, settings.Time, settings.TokenLifetime);
        Notices = new Notices(database, Registry);
        Ledger = new Ledger(database, this);
        Shop = new Shop(this);
        Packs = new PackOpener(this);
        Singles = new Singles(this);
        Rewards = new Rewards(this);
        Chests = new Chests(database, this);
        Calendar = new Calendar(settings.Time);
        Quests = new Quests(this);
        Achievements = new Achievements(this);
        Leagues = new Leagues(this);
        Points = new Points(database, this);
        Tournaments = new Tournaments(database, this);
        Appointments = new Appointments(this);
        LiveRounds = new LiveRounds(database, this);
        TournamentDrafts = new TournamentDrafts(database, this);
        Runs = new runs.Runs(this);

        // Where it was before: clients that look for it hear at once that their sessions are over.
        gameListener = new Listener(settings.Port == 0 ? 0 : settings.Port + 2, socket => serve(socket, NewSessions.Copy(), Registry.Serve));
        var gateway = new Gateway(this);
        gatewayListener = new Listener(settings.Port, socket => serve(socket, Gateway, gateway.Serve));
        webServer = new WebServer(settings.Port == 0 ? 0 : settings.Port + 1, authority, this);
    }

    /// <summary>In which accounts can begin, by their names.</summary>
    public static IEnumerable<string> Situations => Situation.All.Keys;

    /// <summary>Where clients begin, on 127.0.0.1.</summary>
    public int GatewayPort => gatewayListener.Port;

    /// <summary>What the paths of the account service and all other web services are added to.</summary>
    public string WebAddress => $"https://127.0.0.1:{webServer.Port}";

    /// <summary>The certificate authority that clients have to trust.</summary>
    public X509Certificate2 Authority => authority.GetAwaiter().GetResult().Certificate;

    /// <summary>What web requests to "/control" have to prove as bearers. None if nobody can control the server from outside.</summary>
    public string? ControlKey => Control?.Text;

    /// <summary>Where curl finds that. None if the server keeps no files.</summary>
    public string? ControlFile => Control?.File;

    /// <summary>Where the file with all accounts lies that could not be read any more, so that everybody has begun anew. None if nobody has to hear of that.</summary>
    public string? DamagedData => database.DamagedPredecessor;

    /// <summary>What happens on purpose to clients that ask the gateway.</summary>
    public Misbehaviour Gateway { get; } = new();

    /// <summary>What happens on purpose to sessions that begin later.</summary>
    public Misbehaviour NewSessions { get; } = new();

    /// <summary>What happens on purpose to web requests: they can be late, refused, cut off or not answered at all.</summary>
    public Misbehaviour Web { get; } = new();

    /// <summary>How long the gateway lets new clients wait before they may ask again.</summary>
    public TimeSpan? QueueTime { get; set; }

    /// <summary>The present sessions.</summary>
    public IReadOnlyList<Session> Sessions => [.. Registry.Open];

    /// <summary>
    /// What went wrong so far: errors that clients reported, messages that made no sense, faults of the server. A test of the
    /// client ends well if there are none.
    /// </summary>
    public IReadOnlyList<string> Complaints => Journal.Complaints;

    /// <summary>What players have written last, the oldest first.</summary>
    public IReadOnlyCollection<string> Feedback => letters;

    /// <summary>What clients are told to do other than usual, even before anybody signs in: JSON with "CohortTypes", "Switchboard" and "Options".</summary>
    public string ClientConfig { get; set; } = "{}";

    /// <summary>How long the computer has thought about one decision of a match at most.</summary>
    public TimeSpan LongestThought => Matches.LongestThought;

    internal LocalServerSettings Settings { get; }

    internal TimeProvider Time => Settings.Time;

    internal CancellationToken Stopping { get; }

    internal Situation FirstSituation { get; }

    internal Journal Journal { get; }

    internal ControlKey? Control { get; }

    internal Accounts Accounts { get; }

    internal Tokens Tokens { get; }

    internal Features Features { get; } = new();

    internal LiveContent Content => content.GetAwaiter().GetResult();

    /// <summary>The cards as they are now.</summary>
    internal Edition Cards => Content.Get<Edition>();

    internal Sessions Registry { get; }

    internal Matches Matches { get; }

    internal KeptMatches KeptMatches { get; }

    internal Friends Friends { get; }

    internal Challenges Challenges { get; }

    internal Invitations Invitations { get; }

    internal Companions Companions { get; }

    internal PatientWriter PatientWriter { get; }

    internal Notices Notices { get; }

    internal Ledger Ledger { get; }

    internal Shop Shop { get; }

    internal runs.Runs Runs { get; }

    internal PackOpener Packs { get; }

    internal Singles Singles { get; }

    internal Rewards Rewards { get; }

    internal Chests Chests { get; }

    internal Calendar Calendar { get; }

    internal Quests Quests { get; }

    internal Achievements Achievements { get; }

    internal Leagues Leagues { get; }

    internal Tournaments Tournaments { get; }

    /// <summary>Those that all play at the same time.</summary>
    internal LiveRounds LiveRounds { get; }

    internal Points Points { get; }

    internal TournamentDrafts TournamentDrafts { get; }

    /// <summary>Who plays whom at a time that the server has set.</summary>
    internal Appointments Appointments { get; }

    internal int GamePort => gameListener.Port;

    /// <summary>The server runs once this returns, until it is disposed of.</summary>
    /// <exception cref="ContentFilesException">Something in the content files is wrong.</exception>
    public static LocalServer Start(LocalServerSettings? settings = null)
    {
        var server = new LocalServer(settings ?? new LocalServerSettings());

        try
        {
            // First of all, since the ports may be taken. Clients can connect already, and are answered once the rest is there.
            server.gameListener.Open();
            server.gatewayListener.Open();

            // On other threads, since the caller's may be the only one that could go on with it.
            Task.Run(server.webServer.Start).GetAwaiter().GetResult();
            _ = server.Content;
            _ = server.Authority;

            if (server.Settings.CertificateFolder is { } folder)
            {
                server.Control?.Keep(folder, server.webServer.Port);
            }

            server.Companions.Begin();
            server.isWhole.SetResult();
            _ = Task.Run(server.Tournaments.FollowClock);
            server.LiveRounds.GoOn();
            server.TournamentDrafts.GoOn();
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>What stands on the cards and explains them, by key, for whoever shows cards without a server.</summary>
    /// <param name="language">Named like "en_US".</param>
    public static IReadOnlyDictionary<string, string> CardTextsIn(string language) =>
        ContentSet.Shipped.Get<Texts>().In(language)[Texts.Cards];

    /// <summary>The session of the player with this user name, if they play.</summary>
    public Session? SessionOf(string username) =>
        Registry.Open.FirstOrDefault(session => string.Equals(session.Username, username, StringComparison.OrdinalIgnoreCase));

    /// <summary>The session that clients know by this identifier, if it goes on.</summary>
    public Session? SessionOf(Guid id) => Registry.Open.FirstOrDefault(session => session.ID == id);

    /// <summary>Makes an account that begins in the named situation, like "returning-player", or lets the one of that name begin again.</summary>
    public void MakeAccount(string username, string password, string situation)
    {
        var account = Accounts.Make(username, password, Situation.Named(situation));

        // One that is played now goes on.
        if (Matches.Of(account) is null)
        {
            KeptMatches.ForgetLonely(account);
        }
    }

    /// <summary>Has a message wait until the player's client has dealt with it, also while they don't play.</summary>
    /// <param name="username">The player.</param>
    /// <param name="name">The client's name for the message.</param>
    /// <param name="value">Its members as JSON.</param>
    /// <exception cref="FormatException">It isn't JSON.</exception>
    public void Notify(string username, string name, string value) => Notices.Send(accountOf(username), Envelope.Parse(name, value));

    /// <summary>Gives a player something, wherever they are, or takes it if the amount is below zero.</summary>
    /// <param name="username">The player.</param>
    /// <param name="currency">Such as "gold", "gems", "shards", "forgeTicket" or "draftTicket".</param>
    /// <param name="amount">How much.</param>
    /// <exception cref="FormatException">There is no such currency, or the player hasn't so much to take.</exception>
    public void Give(string username, string currency, int amount)
    {
        if (!Enum.TryParse<Currency>(currency, ignoreCase: true, out var known) || !Enum.IsDefined(known))
        {
            throw new FormatException($"There is no currency {currency}, but {string.Join(", ", Enum.GetNames<Currency>())}.");
        }

        if (Ledger.Enter(accountOf(username), $"gift {Guid.NewGuid()}", "Given by hand", [new Money(known, amount)]) is { IsRefused: true } refused)
        {
            throw new FormatException($"{username} lacks {refused.Missing[0].Amount}.");
        }
    }

    /// <summary>Has the player live some days ahead of everybody else, so that new quests, weeks and seasons come. They hear of them at the next sign-in.</summary>
    public void PassDays(string username, int days) => Calendar.GoAhead(accountOf(username), days);

    /// <summary>The messages that wait for the player, the oldest first, as they are sent.</summary>
    public IReadOnlyList<string> NotificationsOf(string username) => [.. Notices.Of(accountOf(username)).Select(static notification => notification.Payload)];

    /// <summary>Makes two players friends, without asking them.</summary>
    public void Befriend(string username, string other) => Friends.Befriend(accountOf(username), accountOf(other));

    /// <summary>By which clients ask for the match of a situation, such as "match-midway".</summary>
    public static Guid SolitaireOf(string situation) => StableID.Of(situation);

    /// <summary>Begins a match of the player, into which they come by asking to go on with it.</summary>
    /// <param name="username">The player.</param>
    /// <param name="match">As matches are written down, such as "7 kindling high-water": a seed and two decks.</param>
    /// <param name="opponent">Comes into it in the same way; null for the computer.</param>
    /// <param name="winsNeeded">How many games one of them has to win.</param>
    /// <returns>The identifier of the game.</returns>
    public Guid BeginMatch(string username, string match, string? opponent = null, int winsNeeded = 1)
    {
        var account = accountOf(username);
        Matches.PrepareFor(account, match, winsNeeded);
        Matches.Prepare(account, opponent is null ? null : accountOf(opponent));
        return Matches.Of(account)!.Value.Match.Game.ID;
    }

    /// <summary>Has two players meet in a match that belongs to nothing. They are called to it.</summary>
    /// <param name="username">One of them.</param>
    /// <param name="other">Null for the computer.</param>
    /// <param name="wait">After which it begins in any case.</param>
    /// <returns>The identifier of the game.</returns>
    public Guid SetMatch(string username, string? other, TimeSpan wait) => Appointments.Set(accountOf(username), other is null ? null : accountOf(other), wait);

    /// <summary>Has a player watch another one's match at once, as staff do.</summary>
    /// <exception cref="FormatException">The player isn't there, or the other one plays no match.</exception>
    public void HaveWatch(string username, string other)
    {
        var watched = accountOf(other);

        if (SessionOf(username) is not { } session || Matches.Of(watched) is not var (match, _))
        {
            throw new FormatException($"{username} can't watch {other} now.");
        }

        session.Send(new AdminObserveMatch(match.Game.ID));

        if (Matches.Watch(session, watched) is { } reason)
        {
            throw new FormatException($"{username} can't watch {other} now: {reason}.");
        }
    }

    /// <summary>
    /// The player's match as it would be told to them if they came into it now, and its record so far. Only while the match waits for
    /// that player.
    /// </summary>
    public (string State, string Record) DescribeMatch(string username)
    {
        var (match, seat) = Matches.Of(accountOf(username)) ?? throw new InvalidOperationException($"{username} plays no match.");
        var newcomer = new Telling(seat, match.Game, static _ => { });
        return (Encoding.UTF8.GetString(Json.Write(newcomer.State(match.Table.Match))), $"{match.Table.Match.Record}");
    }

    /// <summary>Has the player's match fail halfway through its next step, as a fault in the rules would. It goes back to how it was before.</summary>
    /// <exception cref="FormatException">There is no such match.</exception>
    public void FailMatch(string username)
    {
        var (match, _) = Accounts.Find(username) is { } account && Matches.Of(account) is { } played ? played : throw new FormatException($"{username} plays no match.");
        match.Post(() =>
        {
            var (seat, dice) = (match.Table.Match.DecisionOf(0) is null ? 1 : 0, new Dice(1));

            if (match.Table.Match.DecisionOf(seat) is { } decision)
            {
                match.Table.DecideFor(seat, decision, ref dice);
            }

            throw new InvalidOperationException("The match was told to fail.");
        });
    }

    /// <summary>The user identifier and token with which the player signs in through a partner's account service.</summary>
    public (long UserID, string Token) PartnerProof(string username)
    {
        var account = accountOf(username);
        return (account.Number, Tokens.IssueForPartner(account));
    }

    /// <summary>Refuses new connections of the game until told otherwise, as if the server were down. The present ones stay.</summary>
    public void SetReachable(bool reachable)
    {
        foreach (var listener in (ReadOnlySpan<Listener>)[gatewayListener, gameListener])
        {
            listener.Close();

            if (reachable)
            {
                listener.Open();
            }
        }
    }

    /// <summary>Tells all clients that tournaments may have changed, so that they ask anew.</summary>
    public void RefreshTournaments() => Tournaments.TellOfChange();

    /// <summary>Players know now that they begin anew.</summary>
    public void ForgetDamagedData() => database.Run("DELETE FROM predecessors");

    /// <summary>Switches a part of the game on or off and tells all clients.</summary>
    public void SwitchFeature(string name, bool open) => Features.Switch(name, open, Registry.Open);

    /// <summary>Reads the content files anew, packs those that are packed, and tells all clients what has changed.</summary>
    /// <exception cref="FormatException">Something in them is wrong; then the content stays as it is.</exception>
    public void ReadContent()
    {
        var before = Content.Get<Economy>();
        Content.ReadAgain(Registry.Open);
        var now = Content.Get<Economy>();

        // Nobody may be surprised by a price.
        foreach (var session in now == before ? [] : Registry.Open.Where(static session => session.Stage == Stage.SignedIn))
        {
            if (!before.CardPrices.SequenceEqual(now.CardPrices) || !before.SalePrices.SequenceEqual(now.SalePrices))
            {
                session.CardPrices.Tell(now, SinglesPrices.Of(now));
            }

            Shop.TellIfChanged(session, session.Account!);
        }
    }

    public void Dispose()
    {
        gatewayListener.Dispose();
        gameListener.Dispose();

        foreach (var session in Registry.Open)
        {
            session.End("The server stops.");
        }

        Task.Run(async () =>
        {
            await Task.WhenAny(Task.WhenAll(gatewayListener.Served, gameListener.Served), Task.Delay(farewell));
            await stopping.CancelAsync();
            await webServer.Stop();
        }).GetAwaiter().GetResult();

        Control?.Dispose();
        database.Dispose();
        stopping.Dispose();
    }

    /// <summary>Keeps what somebody has written until there is enough of newer.</summary>
    internal void TakeLetter(string text)
    {
        letters.Enqueue(text);

        if (letters.Count > mostLetters)
        {
            letters.TryDequeue(out _);
        }
    }

    /// <summary>Ends after the time in which clients try to go on with their sessions.</summary>
    internal async Task WaitForReconnect()
    {
        if (Settings.AllowsReconnecting)
        {
            await Task.Delay(Settings.ReconnectDuration, Time, Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private Account accountOf(string username) =>
        Accounts.Find(username) ?? throw new ArgumentException($"There is no account {username}.", nameof(username));

    private async Task serve(Socket socket, Misbehaviour misbehaviour, Func<Line, Task> talk)
    {
        var line = null as Line;

        try
        {
            line = await Line.Open(socket, (await authority).Tls, misbehaviour, Stopping);
            await isWhole.Task.WaitAsync(Stopping);
            await talk(line);
        }
        catch (Exception ended) when (Line.IsEnd(ended))
        {
            // What is lost with a line is for the session to say.
            if (line is null)
            {
                Journal.Talk("a client", $"did not connect: {ended.Message}");
            }
        }
        catch (Exception fault)
        {
            Journal.Complain("a client", $"the server failed: {fault}");
        }
        finally
        {
            line?.Dispose();
        }
    }
}
