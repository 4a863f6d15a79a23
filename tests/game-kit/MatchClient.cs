using vantrel.match.combat;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.profile;
using vantrel.server;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.networking;
using vrk.core.testing;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;

namespace vantrel.testing;

/// <summary>The part of the client that plays matches on a local server, with as much of the board as the test wants.</summary>
public class MatchClient : HeadlessGame
{
    /// <summary>The whole board, and what it needs.</summary>
    public const string Board = """
        <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
        <Object name="Cards" tag="FastFind">
          <ZarnServerSettingStorage/><ServerSettingsQuerySource/><VantrelGameTermsProvider/><KnownCards/><TestCards count="0"/><TestSounds/>
        </Object>
        <Use template="match/Playmat"/>
        """;

    private const string noBoard = "<Object tag='FastFind'><AnimationMatchData/><TrackCurrentContextSequenceCommand/></Object>";

    private readonly LocalServer server;
    private readonly string username;
    private bool hasBegun;

    /// <param name="server">Which other clients may use as well.</param>
    /// <param name="username">For an account of its own there.</param>
    /// <param name="playmat">What the board's scene holds.</param>
    /// <param name="comesBack">Whether the account is there already, maybe with a match that goes on.</param>
    public MatchClient(LocalServer server, string username, string playmat = noBoard, bool comesBack = false)
        : base(Repository.Content)
    {
        (this.server, this.username) = (server, username);

        if (!comesBack)
        {
            server.MakeAccount(username, "secret", "returning-player");
        }

        LocalAuthority.Trust(server.Authority);

        addService<EventDispatcher>();
        addService<CommandExecutor>();
        Session = addService<RecordedSession>();
        var account = addService<AccountProvider>();
        account.SetFactory(new VantrelAccount());
        Current = addService<CurrentMatch>();
        addService<CommandParser>();
        RunFrame();

        foreach (var service in Finder.FindAll<IConnectedService>())
        {
            service.Connect(Session);
        }

        signIn();
        account.Initialize(Session.Session.Authentication!.Success!.Account!);

        Write("scenes/Playmat", $"<Scene>{playmat}</Scene>");
        Engine.Scenes.Load("PlaymatListeners");
        openBoard();
    }

    public RecordedSession Session { get; }

    public CurrentMatch Current { get; }

    /// <summary>Whether all is shown, or only followed.</summary>
    protected bool HasBoard => Finder.TryFind(out DeathPredictor? _);

    public Selection Selection { get; private set; } = null!;

    /// <summary>The match as it is. Null until something was told of it.</summary>
    public SelectionTimeline? Match => MatchQueues.Find().GetSelectionTimeline;

    /// <summary>Comes into a match.</summary>
    /// <param name="match">As matches are written down, such as "7 kindling high-water": a seed and two decks.</param>
    /// <param name="opponent">An account of the server whose player has yet to come; null for the computer.</param>
    /// <param name="winsNeeded">How many games one of them has to win.</param>
    public GameID Begin(string match, string? opponent = null, int winsNeeded = 1)
    {
        var game = new GameID(server.BeginMatch(username, match, opponent, winsNeeded));
        Join(game);
        return game;
    }

    /// <summary>Comes into a match that goes on.</summary>
    public void Join(GameID game)
    {
        // As in the game, no board shows two matches, and none opens before there is one.
        if (hasBegun)
        {
            Engine.Scenes.Load("PlaymatListeners");
            RunFrame();
        }

        Session.Write(new Dictionary<string, object?>
        {
            ["name"] = "ReconnectToGame", ["value"] = new Dictionary<string, object?> { ["gameID"] = game.ToString() },
        });

        if (hasBegun)
        {
            WaitForThreads(() => Current.GameID == game, FrameTime);
            openBoard();
        }

        hasBegun = true;
    }

    /// <summary>Until the board is at rest, and the question is old enough for the big button.</summary>
    public void WaitForQuestion()
    {
        WaitForThreads(() => Selection.CurrentOffer is not null, FrameTime);
        RunFrames(45);
    }

    private void openBoard()
    {
        Engine.Scenes.Load("Playmat", LoadMode.Additive);
        RunFrames(2);
        Engine.Scenes.Current = Engine.Scenes.All[^1];
        Selection = Selection.Get();
    }

    private T addService<T>()
        where T : Component, new()
    {
        var service = this.AddService<T>();
        service.Object.AddComponent<PersistOnLoad>();
        return service;
    }

    private void signIn()
    {
        var connection = new AsyncConnection(new GatewayConnector("127.0.0.1", server.GatewayPort, LocalServer.GameVersion));
        connection.StartConnect();
        WaitForThreads(() => connection.CurrentState != AsyncConnection.State.Connecting);
        var (user, token) = server.PartnerProof(username);
        connection.StartAuthenticating(new GASAuthenticator(), new GASCredentials(user, token));
        WaitForThreads(() => connection.CurrentState == AsyncConnection.State.Authenticated);
        Session.Initialize(connection.Session!);
        IsAnswerDue = () => server.IsAboutToAnswer();
    }
}
