using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Line = vantrel.server.lines.Line;
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.cards.live;
using vantrel.server.certificates;
using vantrel.server.content;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.conversations.gateway;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.economy.products;
using vantrel.server.economy.singles;
using vantrel.server.friends;
using vantrel.server.leagues;
using vantrel.server.lines;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.notifications;
using vantrel.server.points;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.rewards.chests;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.storage;
using vantrel.server.texts;
using vantrel.server.runs;
using vantrel.server.tournaments;
using vantrel.server.tournaments.drafts;
using vantrel.server.tournaments.live;
using vantrel.server.web;
using vantrel.server.web.control;

namespace vantrel.server;

/// <summary>
/// The other side of the game for this machine alone: gateway, game server and web services. Any number of them can run in a
/// process.
/// </summary>
public sealed partial class LocalServer : IDisposable
{
    /// <summary>The version of the game whose clients it understands.</summary>
    public const string GameVersion = "1.59.1.9674";

    /// <summary>
    /// With it and a situation's name as the user name, anyone signs in to a test account in that situation, if the server is for developers.
    /// </summary>
    public const string TestPassword = "test";

    private const int mostLetters = 100;

    private static readonly TimeSpan farewell = TimeSpan.FromMilliseconds(200);

    private readonly CancellationTokenSource stopping = new();
    private readonly TaskCompletionSource isWhole = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly ConcurrentQueue<string> letters = new();
    private readonly Task<LiveContent> content;
    private readonly Task<CertificateAuthority> authority;
    private readonly Database database;
    private readonly ForwardClock clock;
    private readonly Listener gatewayListener;
    private readonly Listener gameListener;
    private readonly Task<WebServer> webServer;
    private ulong draws;

    private LocalServer(LocalServerSettings settings)
    {
        Settings = settings;
        Stopping = stopping.Token;
        FirstSituation = Situation.Named(settings.Situation);
        Journal = new Journal(settings.Log, settings.LogsConversations);
        Features = new Features(this);
        Registry = new Sessions(this);
        Matches = new Matches(this);
        Control = settings.IsForDevelopers ? new ControlKey() : null;
        Owner = settings.IsPlayersOwn ? new AccessKey() : null;

        // Each takes as long as all the rest.
        content = Task.Run(() => new LiveContent(settings));
        authority = Task.Run(() => settings.CertificateFolder is { } certificates
            ? CertificateAuthority.In(Path.Combine(Directory.CreateDirectory(certificates).FullName, LocalServerSettings.AuthorityFile))
            : CertificateAuthority.InMemory);

        // It asks for all that follows only once it runs.
        webServer = Task.Run(() => new WebServer(settings.Port == 0 ? 0 : settings.Port + 1, authority, this));

        if (settings.DataFolder is { } folder)
        {
            Directory.CreateDirectory(folder);
            database = new Database(Path.Combine(folder, "server.db"), Journal);

            if (DamagedData is { } old)
            {
                Journal.Note("the server", $"could not read its data and has begun anew. The old data is kept in {old}.");
            }
        }
        else
        {
            database = new Database(null, Journal);
        }

        Ledger = new Ledger(database, this);

        // Whoever asks for the time from now on gets this one.
        clock = new ForwardClock(database, settings.Time, Ledger.LatestMoment(database));
        Settings = settings = settings with { Time = clock };

        // Nobody can steal hashes from memory, and tests need not wait for them.
        Accounts = new Accounts(database, clock, settings.DataFolder is null ? 1 : Passwords.Rounds);
        KeptMatches = new KeptMatches(database);
        Friends = new Friends(database, this);
        Challenges = new Challenges(this);
        Invitations = new Invitations(this);
        Companions = new Companions(this);
        PatientWriter = new PatientWriter(Journal, clock, Stopping);
        Tokens = new Tokens(database, Accounts, clock, settings.TokenLifetime);
        Recovery = new Recovery(Accounts, clock);
        Notices = new Notices(database, Registry);
        Shop = new Shop(this);
        Packs = new PackOpener(this);
        Singles = new Singles(this);
        Rewards = new Rewards(this);
        Chests = new Chests(database, this);
        Calendar = new Calendar(clock);
        Quests = new Quests(this);
        Achievements = new Achievements(this);
        Leagues = new Leagues(this);
        Points = new Points(database, this);
        Tournaments = new Tournaments(database, this);
        Appointments = new Appointments(this);
        LiveRounds = new LiveRounds(database, this);
        TournamentDrafts = new TournamentDrafts(database, this);
        Runs = new Runs(this);

        // Where it was before: clients that look for it hear at once that their sessions are over.
        gameListener = new Listener(settings.Port == 0 ? 0 : settings.Port + 2, socket => serve(socket, NewSessions.Copy(), Registry.Serve));
        var gateway = new Gateway(this);
        gatewayListener = new Listener(settings.Port, socket => serve(socket, Gateway, gateway.Serve));
    }

    /// <summary>In which accounts can begin, by their names.</summary>
    public static IEnumerable<string> Situations => Situation.All.Keys;

    /// <summary>Where clients begin, on 127.0.0.1.</summary>
    public int GatewayPort => gatewayListener.Port;

    /// <summary>What the paths of the account service and all other web services are added to.</summary>
    public string WebAddress => $"https://127.0.0.1:{webServer.GetAwaiter().GetResult().Port}";

    /// <summary>The certificate authority that clients have to trust.</summary>
    public X509Certificate2 Authority => authority.GetAwaiter().GetResult().Certificate;

    /// <summary>What web requests to "/control" have to prove as bearers. None if nobody can control the server from outside.</summary>
    public string? ControlKey => Control?.Text;

    /// <summary>Where curl finds that. None if the server keeps no files.</summary>
    public string? ControlFile => Control?.KeptIn;

    /// <summary>
    /// What the game in which the server runs has to prove as a bearer, so that its player can choose a new password without the old one. Nobody else
    /// gets it: others on this machine, and pages in a browser, reach the server too. None if it serves others.
    /// </summary>
    public string? OwnerKey => Owner?.Text;

    /// <summary>
    /// Where the file with all accounts lies that could not be read any more, so that everybody has begun anew. None if nobody has to hear of that.
    /// </summary>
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

    internal TimeProvider Time => clock;

    /// <summary>For what players find in one way or another. With a seed whoever asks has their own, since several may draw at the same time.</summary>
    internal Random Chance => Settings.Seed is { } seed
        ? new Random(new Dice(((ulong)seed << 32) + Interlocked.Increment(ref draws)).Roll(int.MaxValue))
        : Random.Shared;

    internal CancellationToken Stopping { get; }

    internal Situation FirstSituation { get; }

    internal Journal Journal { get; }

    internal ControlKey? Control { get; }

    internal AccessKey? Owner { get; }

    internal Accounts Accounts { get; }

    internal Tokens Tokens { get; }

    internal Recovery Recovery { get; }

    internal Features Features { get; }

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

    internal Runs Runs { get; }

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

    /// <summary>Ends when everybody is answered.</summary>
    internal Task WhenComplete => isWhole.Task.WaitAsync(Stopping);

    /// <summary>The server runs once this returns, until it is disposed of.</summary>
    /// <inheritdoc cref="Complete"/>
    public static LocalServer Start(LocalServerSettings? settings = null)
    {
        var server = Open(settings);

        try
        {
            server.Complete();
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Clients can connect once this returns, and download what is packed. All else is answered after <see cref="Complete"/>, which has to
    /// be called once.
    /// </summary>
    public static LocalServer Open(LocalServerSettings? settings = null)
    {
        var server = new LocalServer(settings ?? new LocalServerSettings());

        try
        {
            // First of all, since the ports may be taken.
            server.gameListener.Open();
            server.gatewayListener.Open();

            // On other threads, since the caller's may be the only one that could go on with it.
            var web = server.webServer.GetAwaiter().GetResult();
            Task.Run(web.Start).GetAwaiter().GetResult();

            if (server.Settings.IsAwaited)
            {
                _ = Task.Run(() => FirstVisit.Connect(server));
            }

            _ = server.Authority;

            if (server.Settings.CertificateFolder is { } folder)
            {
                server.Control?.Keep(folder, web.Port);
            }

            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>Returns once the content is read and everybody is answered.</summary>
    /// <exception cref="ContentFilesException">Something in the content files is wrong.</exception>
    public void Complete()
    {
        _ = Content;
        Companions.Begin();
        PatientWriter.Write("the server", Runs.PayBackLost);
        PatientWriter.Write("the server", Tournaments.Prizes.PayBackLost);

        // First of all, or players would come back into matches of rounds that are over.
        GoOn();
        isWhole.SetResult();
        _ = Task.Run(new TournamentClock(this).Follow);

        if (Settings.IsAwaited)
        {
            _ = Task.Run(FirstVisit.Make);
        }
    }

    /// <summary>
    /// Waits for what is due at some time, also if another server has begun it that has ended or shares the data. Said again it changes nothing.
    /// </summary>
    internal void GoOn()
    {
        LiveRounds.GoOn();
        TournamentDrafts.GoOn();
    }

    /// <summary>What stands on the cards and explains them, by key, for whoever shows cards without a server.</summary>
    /// <param name="language">Named like "en_US".</param>
    public static IReadOnlyDictionary<string, string> CardTextsIn(string language) =>
        ContentSet.Shipped.Get<Texts>().In(language)[Texts.Cards];

    /// <summary>Puts the figures of the game into a text of the content files, for whoever shows it without a server.</summary>
    /// <exception cref="FormatException">There is no such figure.</exception>
    public static string WithFigures(string text) => ContentSet.Shipped.Get<Figures>().FillIn(text);

    /// <summary>Players know now that they begin anew.</summary>
    public void ForgetDamagedData() => database.Run("DELETE FROM predecessors");

    public void Dispose()
    {
        if (stopping.IsCancellationRequested)
        {
            return;
        }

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

            // Whoever waits for the start hears why there is none. All else has to end in any case.
            await ((Task)webServer).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

            if (webServer.IsCompletedSuccessfully)
            {
                await (await webServer).Stop();
            }
        }).GetAwaiter().GetResult();

        Control?.Dispose();
        clock.Dispose();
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

    private async Task serve(Socket socket, Misbehaviour misbehaviour, Func<Line, Task> talk)
    {
        var line = null as Line;

        try
        {
            line = await Line.Open(socket, (await authority).Tls, misbehaviour, Stopping);
            await WhenComplete;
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
