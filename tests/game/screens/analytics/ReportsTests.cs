/*
 * Plays parts of a visit against a local server and checks which analytics reports reach its log.
 * The constructor starts the server, whose log goes into the shared queue, and connects the game
 * to it. The tests load "BundleLoader", act, and wait until find sees the reports they expect,
 * since these arrive some time after what caused them. xUnit makes a new instance for each test,
 * so neither log nor server carries over from one to the next.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using vantrel.analytics;
using vantrel.bundles;
using vantrel.cards;
using vantrel.context;
using vantrel.navigation;
using vantrel.server;
using vrk.engine.drawing;

namespace vantrel.tests.analytics;

/// <summary>What whoever runs the server reads of a player's visit.</summary>
public sealed class ReportsTests : IDisposable
{
    /// <summary>
    /// The server adds lines while a test goes through them, which a plain list wouldn't bear.
    /// </summary>
    private readonly ConcurrentQueue<string> lines = [];
    private readonly LocalServer server;
    private readonly HeadlessGame game = new(Repository.Content);

    public ReportsTests()
    {
        server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent, Log = lines.Enqueue });
        game.Connect(server);
        game.Engine.Resources.Sources = [new ShippedContent(Repository.Content, Repository.PackedContent)];
    }

    public void Dispose()
    {
        // The game goes first, so that it doesn't lose its server while it still runs.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Visit_IsReportedFromTheStartToTheEnd()
    {
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        game.RunFrames(5);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Collection));

        // Each goes its own way, so any of them can be the last.
        game.WaitForThreads(
            () => find("bundleLoading").Count == 2 && find("sceneChangeStart").Count == 1 && find("sceneChangePerformance").Count == 1, elapsed: 0.001);
        var (start, change) = (Assert.Single(find("sceneChangeStart")), find("sceneChangePerformance")[0]);
        Assert.Equal(("Landing", "Collection"), (text(change, "leavingScene"), text(change, "enteringScene")));
        // Both reports name the same transition, though under different properties. This is what
        // ties a start to its end.
        Assert.Equal(text(start, "SceneTransitionInstanceId"), text(change, "sceneChangeId"));
        Assert.InRange(change.GetProperty("averageFrameRate").GetInt32(), 1, 1000);
        Assert.Equal(text(start, "AccountId"), text(change, "accountID"));
        // They are sorted because they needn't arrive in the order in which they were sent.
        Assert.Equal(["started", "succeeded"], find("bundleLoading").Select(static report => text(report, "status")).Order());

        // Drafts and the forge share a screen, but not a name.
        ContextObjectUtil.CreateContextObject("DraftContext").Add(new GameMode { Mode = GameModes.Forge });
        // The scene is given as "Draft", but the mode in the context just made turns the name in
        // the report into "Forge".
        AnalyticsManager.LogSceneChangeMessage("Draft");
        game.WaitForThreads(() => find("sceneChangePerformance").Exists(static report => text(report, "enteringScene") == "Forge"), elapsed: 0.001);

        // Starting anew after a lost session is no new start.
        SessionProvider.Find().Logout();
        // The first loading left two reports, started and succeeded. The one after the logout adds
        // two more, while "start" has to remain single further down.
        game.WaitForThreads(() => find("bundleLoading").Count == 4, elapsed: 0.001);

        game.Host.RequestQuit();
        // Nothing waits for the "end" report after this, so it has to be in the log by the time
        // the game agrees to quit.
        game.WaitForThreads(() => game.Engine.Quit.IsAgreed, elapsed: 0.001);
        Assert.Single(find("start"));
        Assert.True(Assert.Single(find("end")).TryGetProperty("session_length", out _));
        Assert.Empty(server.Faults());
    }

    [Fact]
    public void StoresShelves_AreReported_AsThePlayerLooksAtThem()
    {
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        // Entering the store reports the scene as well as the shelf that is open at first. The
        // others follow only when their tab is clicked, which is why LooksShop must still be
        // missing at the end.
        game.WaitForThreads(() => isReported("Store") && isReported("PacksShop"), elapsed: 0.001);
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Gems" && text.ActiveAndEnabled));
        game.WaitForThreads(() => isReported("GemsShop"), elapsed: 0.001);
        Assert.False(isReported("LooksShop"));

        bool isReported(string place) => find("sceneChangePerformance").Exists(report => text(report, "enteringScene") == place);
    }

    /// <summary>Where they are and what they do is one number.</summary>
    [Fact]
    public void Introduction_IsReported_UntilThePlayerIsFarEnough()
    {
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        // The codes are put together from chapter, node and action: 2 and 3 with Playmat give
        // 230700, with StartTurn 232000, and 6 and 1 with Playmat give 610700. Node 2 of chapter 6
        // would give 620700, but by then reporting has ended, so three reports remain of four
        // calls.
        OnboardingAnalyticsManager.SelectNode(2, 3);
        OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.Playmat);
        OnboardingAnalyticsManager.SendGameMessage(OnboardingAnalyticsManager.PlaymatActionCodes.StartTurn);
        OnboardingAnalyticsManager.SelectNode(6, 1);
        OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.Playmat);
        OnboardingAnalyticsManager.SelectNode(6, 2);
        OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.Playmat);
        game.WaitForThreads(() => find("onboarding").Count == 3, elapsed: 0.001);
        Assert.Equal([230700, 232000, 610700], find("onboarding").Select(static report => report.GetProperty("actionCode").GetInt32()).Order());
        Assert.False(OnboardingAnalyticsManager.AnalyticsActive);
        Assert.Empty(server.Faults());
    }

    [Fact]
    public void OlderNews_AreReported_WhenTheyAreSeen()
    {
        // This has to be switched before the game loads, so that the landing screen comes up with
        // the feature closed.
        server.SwitchFeature("quilbytefeature", open: false);
        game.Engine.Scenes.Load("BundleLoader");

        // The prompt tells the same news once. Either can be the first.
        game.WaitForThreads(() => find("motdTile").Any(static report => text(report, "displayType") == "MOTDLanding"), elapsed: 0.001);
        var seen = find("motdTile").First(static report => text(report, "displayType") == "MOTDLanding");
        Assert.Equal("MOTDTileShown", text(seen, "eventType"));
        Assert.NotEmpty(text(seen, "motdID")!);
        Assert.Empty(server.Faults());
    }

    [Fact]
    public void RarerReports_AreUnderstoodToo()
    {
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        BaseAnalyticsData[] reports =
        [
            new AnalyticsAppRatingChoice("RateLater"), new AnalyticsFailFeedback("board.fail", "Casual", null, null),
            new AnalyticsMOTDTile("MOTDTileShown", "Landing", null, "1"),
            new AnalyticsQuilByteTile("Shown", "Landing", "1", "Doves", 1, 2),
        ];
        Array.ForEach(reports, AnalyticsManager.LogAnalyticsMessage);

        // The home screen reports some of them as well.
        game.WaitForThreads(() => Array.TrueForAll(reports, report => find(report.UrlEndPoint).Count > 0), elapsed: 0.001);
        // The feedback was made with nulls at its end, yet the server reads an empty text here and
        // not a JSON null.
        Assert.Equal("", text(find("failFeedbackData")[0], "solitaireID"));
        Assert.Empty(server.Faults());
    }

    /// <summary>
    /// Throws if the property is missing or holds a number, so a misspelt name fails the test.
    /// Numbers are read with GetInt32 instead.
    /// </summary>
    private static string? text(JsonElement report, string name) => report.GetProperty(name).GetString();

    /// <summary>
    /// Goes through the whole log at each call and parses what follows the marker as JSON, so a
    /// waiting condition sees new lines. The blanks around the name keep apart reports of which one
    /// name is part of another.
    /// </summary>
    private List<JsonElement> find(string report)
    {
        var marker = $" analytics {report} ";
        return [.. lines.Where(line => line.Contains(marker, StringComparison.Ordinal))
            .Select(line => JsonDocument.Parse(line[(line.IndexOf(marker, StringComparison.Ordinal) + marker.Length)..]).RootElement)];
    }
}
