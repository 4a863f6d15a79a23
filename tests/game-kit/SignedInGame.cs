using System.Globalization;
using vantrel.login;
using vantrel.navigation;
using vantrel.server;

namespace vantrel.testing;

/// <summary>
/// The whole game, with its player signed in to a local server of its own. All services stand as after every real start, and know
/// the shipped cards. A test opens a screen and uses it as the player would:
/// <code>
/// public sealed class QuestLogTests : IDisposable
/// {
///     private readonly SignedInGame game = new("returning-player", "quests");
///
///     public void Dispose() => game.Dispose();
///
///     [Fact]
///     public void FinishedQuest_PaysOnce()
///     {
///         game.Input.Click(game.Find&lt;Button&gt;("claim"));
///         game.WaitForThreads(() => game.Texts().Contains("+50 gold"));
///
///         Assert.False(game.Find&lt;Button&gt;("claim").Interactable);
///     }
/// }
/// </code>
/// What goes wrong in the game or on the server fails the test, unless <see cref="HeadlessGame.ExpectsErrors"/> is set. A test that
/// needs no server is quicker with a plain <see cref="HeadlessGame"/>, services that it adds itself
/// (<see cref="ServiceExtensions.AddService"/>), a <see cref="FakeSession"/> and its own <see cref="KnownCards"/>.
/// </summary>
public sealed class SignedInGame : HeadlessGame
{
    /// <summary>In place of a screen: the first one that the player is shown.</summary>
    public const string Anywhere = "";

    private const string emptyScene = "SignedIn";

    private static readonly Lock gate = new();

    /// <summary>The data that one game leaves to all after it, as to a player who comes back: then little has to be sent and stored anew.</summary>
    private static string? knownData;

    /// <summary>The game that was closed for this one. It owns the server and the player's data.</summary>
    private readonly SignedInGame? before;

    private readonly bool isGuest;

    /// <param name="situation">In which the player's account is, such as "new-player": one of the server's situations.</param>
    /// <param name="scene">
    /// The screen to which the player comes; an empty one if there is none, and <see cref="Anywhere"/> for wherever the game leads them.
    /// </param>
    /// <param name="language">That of the player's device.</param>
    /// <param name="server">How their server runs, if not as in most tests. Where its time is a stopped one, the <see cref="Clock"/> is that.</param>
    public SignedInGame(string situation = "returning-player", string? scene = null, string language = "en-US", LocalServerSettings? server = null)
        : this((server ?? new()) with { Situation = situation }, scene, language, findKnownData(), ownData: null)
    {
    }

    /// <summary>Somebody else comes to a server that another game has brought.</summary>
    private SignedInGame(LocalServer server, StoppedClock? clock)
        : base(Repository.Content)
    {
        (Server, Clock, isGuest) = (server, clock, true);
        FolderCopy.Make(findKnownData(), Host.DataFolder);
        begin(Anywhere);
    }

    /// <summary>Somebody who has closed their game comes back.</summary>
    private SignedInGame(SignedInGame before)
        : base(Repository.Content, before.Host.DataFolder)
    {
        this.before = before;
        Host.Machine.Facts = before.Host.Machine.Facts;
        Host.RealTime = before.Host.RealTime;
        (Server, Clock) = (before.Server, before.Clock);
        begin(Anywhere);
    }

    private SignedInGame(LocalServerSettings server, string? scene, string language, string? knownData, string? ownData)
        : base(Repository.Content, ownData)
    {
        Host.Machine.Facts = Host.Machine.Facts with { Culture = CultureInfo.GetCultureInfo(language) };

        if (knownData is not null)
        {
            FolderCopy.Make(knownData, Host.DataFolder);
        }

        Clock = server.Time as StoppedClock;
        Server = LocalServer.Start(server with { HostFolder = EmptyHost.Folder, Time = Clock is null ? OrdinaryDay.Clock : Clock });

        begin(scene ?? emptyScene);

        if (scene is not null)
        {
            Settle();
        }
    }

    /// <summary>The other side, which can be told to change things or to misbehave.</summary>
    public LocalServer Server { get; }

    /// <summary>That of the server, if it stands still.</summary>
    public StoppedClock? Clock { get; }

    /// <summary>Has another player sign in to the same server, which has to outlive them. Each game needs a thread of its own.</summary>
    public SignedInGame Invite() => new(Server, Clock);

    /// <summary>Closes the game and opens it again, on the same device and server. This one is over.</summary>
    /// <param name="away">How much later, where the server's clock stands still.</param>
    public SignedInGame Reopen(TimeSpan away = default)
    {
        Host.RequestQuit();
        WaitForThreads(() => Engine.Quit.IsAgreed, FrameTime);
        Engine.Dispose();

        if (away > TimeSpan.Zero)
        {
            Pass(away);
        }

        return new SignedInGame(this);
    }

    /// <summary>Puts forward all clocks, of which the server's stands still.</summary>
    public void Pass(TimeSpan time)
    {
        Clock!.Moved += time;
        Host.RealTime += time.TotalSeconds;
    }

    public override void Dispose()
    {
        base.Dispose();

        before?.Dispose();

        if (before is null && !isGuest)
        {
            Server.Dispose();
        }
    }

    protected override string? findFault() =>
        base.findFault() ?? (Server.Faults() is [var first, ..] ? $"The server complains of {first}" : null);

    private static string findKnownData()
    {
        lock (gate)
        {
            if (knownData is null)
            {
                var folder = CommonFolder.For("player");
                new SignedInGame(new() { Situation = "returning-player" }, scene: null, "en-US", knownData: null, folder).Dispose();

                // These are each player's own.
                Array.ForEach(["preferences.txt", "guest.txt", "guest.txt.copy"], name => File.Delete(Path.Combine(folder, name)));
                knownData = folder;
            }

            return knownData;
        }
    }

    private void begin(string scene)
    {
        try
        {
            this.Connect(Server);
            Write($"scenes/{emptyScene}", "<Scene/>");
            signIn(scene);
        }
        catch
        {
            // Nobody else can end the server.
            Dispose();
            throw;
        }
    }

    /// <summary>Takes the way of every player, over the first scenes.</summary>
    private void signIn(string next)
    {
        Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        WaitForThreads(() => isAt(nameof(VtrScenes.Login)), what: "the login screen");
        var login = Find<LoginUI>();
        login.NextScene = next == Anywhere ? nameof(VtrScenes.Landing) : next;

        // Some screens end with an animation.
        WaitForThreads(() => isAt(next) || login.Problem.Length > 0, elapsed: 0.001, what: next);

        if (!isAt(next))
        {
            throw new InvalidOperationException($"The player can't sign in: {login.Problem}");
        }
    }

    private bool isAt(string scene) =>
        scene == Anywhere
            ? Engine.Scenes.Current.Name is not nameof(VtrScenes.BundleLoader) and not nameof(VtrScenes.Login)
            : Engine.Scenes.Current.Name == scene;
}
