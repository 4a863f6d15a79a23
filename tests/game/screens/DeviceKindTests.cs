/*
 * Starts headless games as a given kind of device and checks what scenes, words, lists and layouts
 * make of it. The kind is set through Host.Options["device"], and this has to come before the
 * scene or object under test is loaded, because the tests look at the result of that first load.
 * Most of the scenes are small ones under "test/", while the match and the session tests run whole
 * screens and wait for them with WaitForThreads.
 */
using vantrel.analytics;
using vantrel.match.board;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts.behaviours;
using vantrel.server;
using vrk.core.device;
using vrk.core.platform;
using vrk.core.ui.lists;
using vrk.core.zarnServer.socket;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>What differs from one kind of device to the next.</summary>
public sealed class DeviceKindTests
{
    [Theory]
    [InlineData("Desktop", "All that has no event of its own", 24, 120, 1, "left")]
    [InlineData("Tablet", "All that has no event of its own, A tablet", 24, 120, 1, "left")]
    [InlineData("Phone", "A phone", 60, 240, 0.4f, "left")]
    [InlineData("TV", "All that has no event of its own", 38, 120, 0.4f, "right")]
    public void Scene_IsAdjustedToTheDevice(string device, string said, float letters, float cell, float opacity, string align)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Host.Options["device"] = device;
        game.Open("test/Devices");
        var texts = game.Texts();

        // The row for the tablet names two texts, "All that has no event of its own" and "A
        // tablet", and both must be on the screen; the other rows have a single one.
        Assert.All(said.Split(", "), words => Assert.Contains(words, texts));
        Assert.Equal(device != "Tablet", texts.Contains("Nothing is said here"));
        Assert.Equal((letters, align), (game.Find<Text>("Text").FontSize, game.Find<Text>("Text").Align.ToString().ToLowerInvariant()));
        Assert.Equal(cell, game.Find<GridLayout>("Grid").Cell.X);
        Assert.Equal(opacity, game.Find<Group>("Moving").Opacity, 0.001f);
        Assert.Equal(device == "Tablet" ? 0.4f : 1, game.Find<Group>("Controlled").Opacity, 0.001f);
        Assert.Equal(device != "TV", game.All<PlatformDependentRectTransformInstantiator>().Single().Instantiated);
        Assert.Contains("On desktops", texts);
        Assert.DoesNotContain("Elsewhere", texts);
        Assert.DoesNotContain("Never here", texts);
    }

    [Theory]
    [InlineData("Desktop", "Click", "mouse")]
    [InlineData("Phone", "Tap", "finger")]
    public void WordsAndObjects_DependOnTheDevice(string device, string words, string shown)
    {
        using var game = new HeadlessGame();
        game.Host.Options["device"] = device;
        L.Localizer.SetPairs(new Dictionary<string, string> { ["click"] = "Click", ["tap"] = "Tap" });
        // Both toggles name the phone, but the second disables its object instead. On a phone the
        // finger is on and the mouse off, on a desktop the other way round, so there is one active
        // object either way.
        game.Build<Text>("""
            <Text key="click"/>
            <TextLocalizerByPlatform><LocPairs><PlatformToLocaleKeyPair platform="Phone" localeKey="tap"/></LocPairs></TextLocalizerByPlatform>
            <PlatformDependentToggle platform="Phone" enabledObject="@finger"/><PlatformDependentToggle platform="Phone" enabledObject="@mouse" disableInstead="true"/>
            <Object id="finger" name="finger"/><Object id="mouse" name="mouse"/>
            """);
        game.RunFrame();
        Assert.Equal(words, Assert.Single(game.Texts()));
        // With a predicate, Assert.Single fails both when no name fits and when two do, so this
        // also proves that the other object is off.
        Assert.Equal(shown, Assert.Single(["finger", "mouse"], name => game.Find<Transform>(name).Object.ActiveSelf));
    }

    [Fact]
    public void ListsShowTheDevicesOwnTemplate()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Host.Options["device"] = "Phone";
        // The entry for the phone has no prefab, though a phone is what runs here. A row must come
        // from the provider all the same.
        game.Write("Rows", """
            <Template><PlatformDependentItemProvider><PlatformPrefabs>
              <OnDemandPlatformPrefab platform="phone"/><OnDemandPlatformPrefab platform="desktop" prefab="test/toolkit/Pip"/>
            </PlatformPrefabs></PlatformDependentItemProvider></Template>
            """);
        var rows = game.Engine.Resources.Load<PlatformDependentItemProvider>("Rows")!.Copy();
        var row = rows.RequestRenderer("pip", selected: false, index: 2, new(rows.Transform));

        Assert.Equal((2, 1), (row.Index, rows.Transform.ChildCount));
        rows.ReleaseRenderer(row);
        // The row is counted out only after a frame, since the release need not take it from its
        // parent at once.
        game.RunFrame();
        Assert.Equal(0, rows.Transform.ChildCount);
    }

    /// <summary>Nowhere are there more of them.</summary>
    [Fact]
    public void OptionsOnAPhoneWithAGamepad_HaveRoom()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Host.Options["device"] = "Phone";
        game.Open("test/Options");
        Prefs.Instance.EnableGamepadSupport.Set(true);
        game.Input.PlugGamepad();
        game.Input.Click(game.Find<Button>("open"));
        game.RunFrames(10);
        Assert.True(game.Find<Toggle>("large").ActiveAndEnabled && game.Find<Toggle>("rumble").ActiveAndEnabled);
        // The whole of "Glossary" must lie at a greater y than the whole of "quit": the comparison
        // sets the lowest edge of one against the highest of the other, so even a slight overlap
        // fails.
        Assert.True(areaOf("Glossary").YMin > areaOf("quit").YMax);

        Rect areaOf(string button) => ScreenPoints.AreaOf(game.Find<Button>(button).Transform);
    }

    [Fact]
    public void MatchOnAPhone_HasALargerHand()
    {
        // Declared before the game, so it is disposed after it, and the game never outlives the
        // server it is connected to.
        using var server = LocalServer.Start(new LocalServerSettings { Situation = "match-midway", HostFolder = EmptyHost.Folder });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Host.Options["device"] = "Phone";
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        // The scene's name alone is not enough: the pattern asks for at least one HandArea too, as
        // the check below would fail on an empty list.
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "Playmat_phone" && game.All<HandArea>() is [_, ..], elapsed: 0.001);

        // Elsewhere it is 1.14.
        Assert.Contains(game.All<HandArea>(), static hand => hand.Transform.LocalScale.X > 1.15f);
    }

    /// <summary>Whoever takes up a phone plays there, even if they have played elsewhere meanwhile.</summary>
    [Fact]
    public void GameTakenUpAgain_SignsThePlayerIn()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Collection));
        game.Host.Devices.SetPaused(true);
        game.RunFrame();
        Assert.Equal(1, Finder.FindOrThrow<AnalyticsManager>().SuspendCount);
        // The session ends while the game is paused, so the player can learn of it only after
        // coming back. The message must then be there, and its button must lead to the landing
        // screen.
        SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.DuplicateLogin);
        game.Host.Devices.SetPaused(false);
        game.WaitForThreads(() => game.Texts().Contains("Your account is now in use in another window or on another device."), elapsed: 0.001);
        game.RunFrames(15);
        game.Input.Click(game.All<PromptButtonRenderer>().Single().GetComponent<Button>()!);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.001);
    }
}
