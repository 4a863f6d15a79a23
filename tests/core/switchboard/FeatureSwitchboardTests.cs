/*
 * Checks how the switchboard learns from the server which features are open, and how parts of a
 * scene follow it. A fake session stands for the server: it keeps what the client writes and
 * passes on the events a test lets it receive. The switchboard turns these events into statuses by
 * feature name and raises its version, and the scene parts take over the new state when a frame
 * runs. A feature that nobody has reported yet counts as closed.
 */
using vrk.core.device;
using vrk.core.serverData;
using vrk.core.switchboard;
using vrk.core.ui.tooltips;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.switchboard;

public sealed class FeatureSwitchboardTests : IDisposable
{
    private readonly HeadlessGame game;
    private readonly FakeSession session;
    private readonly FeatureSwitchboard switchboard;

    public FeatureSwitchboardTests()
    {
        game = new HeadlessGame();
        session = game.AddService<FakeSession>();
        switchboard = game.AddService<FeatureSwitchboard>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Statuses_AreAskedForOncePerSession_WhenSomebodyWantsThem()
    {
        session.Connect();
        game.RunFrame();
        // Being connected isn't enough: nothing is asked until somebody makes a request.
        Assert.Empty(session.Written);

        ((IAsyncData)switchboard).Request();
        switchboard.Request();
        // Both requests fall into the same session, so the server is asked just once.
        Assert.IsType<GetFeatureStatuses_v2>(Assert.Single(session.Written));

        var version = switchboard.Version;
        // Drafts is named as open and as closed at once, and closed wins. Names are compared
        // without regard to case, so store finds Store.
        session.Receive(new AllFeatureStatuses_v2 { Open = [named("Store"), named("drafts")], Closed = [named("drafts")] });
        Assert.NotEqual(version, switchboard.Version);
        version = switchboard.Version;
        Assert.Equal((true, false, false), (switchboard.GetStatus("store"), switchboard.GetStatus("Store"), switchboard.GetStatus("drafts")));
        // The answer is already here, so this request writes nothing.
        switchboard.Request();
        Assert.Single(session.Written);

        session.Disconnect();
        // With the session the statuses end: the store that was open a moment ago reads as closed
        // again, and the version tells listeners so. The details of a feature are kept.
        Assert.Equal((false, false), (switchboard.Initialized, switchboard.GetStatus("store")));
        Assert.NotEqual(version, switchboard.Version);
        Assert.Equal("Store", switchboard.GetDetails("store")!.FeatureName);
        session.Connect();
        // The earlier wish is remembered, so the new session asks again without another Request,
        // which makes two messages in all.
        Assert.Equal(2, session.Written.Count);
    }

    [Fact]
    public void Changes_CountForThisKindOfClientOnly()
    {
        game.RunFrame();
        session.Receive(new FeatureIsOpen { Feature = named("store"), Platform = ApplicationPlatform.Switch });
        Assert.False(switchboard.GetStatus("store"));
        session.Receive(new FeatureIsOpen { Feature = named("store"), Platform = ApplicationPlatform.Desktop });
        Assert.True(switchboard.GetStatus("store"));
        // The test client counts as a desktop. A closing meant for Android therefore leaves the
        // store open, just as the opening for Switch above left it closed.
        session.Receive(new FeatureIsClosed { Feature = named("store"), Platform = ApplicationPlatform.Android });
        Assert.True(switchboard.GetStatus("store"));
        session.Receive(new FeatureIsClosed { Feature = named("store"), Platform = ApplicationPlatform.Desktop });
        Assert.False(switchboard.GetStatus("store"));
    }

    [Fact]
    public void Messages_ReadAsTheServerWritesThem()
    {
        // These texts fix the names and the shape of the messages. A renamed property in one of
        // the classes would still compile but would no longer match what the server sends, and
        // this test would show it.
        game.RunFrame();
        receive("""{"name":"AllFeatureStatuses_v2","value":{"Service":"a","Open":[{"FeatureName":"store"}],"Closed":[]}}""");
        receive("""{"name":"FeatureIsOpen","value":{"Feature":{"FeatureName":"drafts"},"Platform":"Desktop"}}""");
        receive("""{"name":"FeatureIsClosed","value":{"Feature":{"FeatureName":"store"},"reason":"closed","Platform":"Desktop"}}""");
        Assert.Equal((true, false), (switchboard.GetStatus("drafts"), switchboard.GetStatus("store")));
        Assert.Equal("""{"name":"GetFeatureStatuses_v2","value":{}}""", JSON.ToJSON(new GetFeatureStatuses_v2()));

        // Takes the way through the JSON reader, so that the name in the text has to lead to the
        // right event class. The cast fails if it leads to anything else.
        void receive(string text) => session.Receive((VRKEvent)JSON.Deserialize(text)!);
    }

    [Fact]
    public void SceneParts_FollowTheirFeature()
    {
        // One object carries all the parts, so they can be compared after each change. The second
        // FeatureGameObject has no object to switch and must bear that quietly. Sign is switched
        // against the feature, and lamp is led by the event.
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "Shop.xml"),
            """
            <Template>
              <Selectable/>
              <SimpleBounds/><StringTooltipSource tooltipString="shop"/>
              <DisableFeatureButton feature="Store"/>
              <DisableFeatureValidator id="validator" feature="store" disabledTooltipKey="shop.off"/>
              <DisabledFeatureTooltipChange feature="store" disabledTooltip="closed"/>
              <FeatureGameObject feature="store" featureObject="@sign" enabledWithFeature="false"/>
              <FeatureGameObject feature="store" failSilently="true"/>
              <EventsForFeatureState feature="store" onFeatureStateChange="@lamp.SetActive"/>
              <Object id="sign"/>
              <Object id="lamp"/>
            </Template>
            """);
        var shop = game.Engine.Resources.Load<SceneObject>("Shop")!.Copy();
        var validator = shop.GetComponent<DisableFeatureValidator>()!;
        game.RunFrame();
        // Nothing has been reported, so the parts show a closed store. Only the lamp is still lit:
        // its event is raised by a change, and the first state isn't one.
        Assert.Equal((false, "closed", false, true, true), state());
        Assert.Equal("shop.off", validator.DisabledTooltip!.ID);

        session.Receive(new AllFeatureStatuses_v2 { Open = [named("STORE")] });
        game.RunFrame();
        // The tooltip gets its own text back once the feature opens, so the part must have kept it
        // while it showed the other one.
        Assert.Equal((true, "shop", true, false, true), state());

        // No platform is given here, and the closing counts all the same. It is the first change
        // that puts out the lamp.
        session.Receive(new FeatureIsClosed { Feature = named("store") });
        game.RunFrame();
        Assert.Equal((false, "closed", false, true, false), state());

        (bool Usable, string Tooltip, bool Valid, bool Sign, bool Lamp) state() => (
            shop.GetComponent<Selectable>()!.Interactable,
            shop.GetComponent<StringTooltipSource>()!.TooltipString,
            validator.Validate,
            shop.Transform.Find("sign")!.Object.ActiveSelf,
            shop.Transform.Find("lamp")!.Object.ActiveSelf);
    }

    [Fact]
    public void Control_IsLockedWhileAllItsFeaturesAreClosed()
    {
        var control = game.Build<DisableFeatureListBehavior>(
            "<Button/><DisableFeatureListBehavior features='Store, drafts' lockout='@lock'/><Object id='lock' active='false'/>");
        game.RunFrame();
        Assert.Equal((false, true), state());

        // One open feature is enough: drafts stays closed, yet the control can be used and the
        // lock is hidden.
        session.Receive(new AllFeatureStatuses_v2 { Open = [named("store")] });
        game.RunFrame();
        Assert.Equal((true, false), state());

        (bool Usable, bool Locked) state() =>
            (control.GetComponent<Selectable>()!.Interactable, control.Transform.Find("lock")!.Object.ActiveSelf);
    }

    private static Feature named(string name) => new() { FeatureName = name };
}
