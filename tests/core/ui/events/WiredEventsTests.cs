/*
 * Checks the parts that let content files react to events: the life of an object, named input,
 * selection by keys, switching and moving objects, and the looks of a button. A test builds its
 * content with events that call the log part, lets something happen, and compares the words heard
 * in their order. Where an event acts on other objects instead, the test looks at those objects.
 */
using vrk.core.animation;
using vrk.core.input.buttons;
using vrk.core.input.contexts;
using vrk.core.input.navigation;
using vrk.core.ui.events;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.events;

/// <summary>What content files wire together without any code. Here every event writes its name into the log.</summary>
public sealed class WiredEventsTests : IDisposable
{
    private readonly HeadlessGame game = new();

    /// <summary>
    /// Only log lines that begin with the mark count, so other messages of the game don't disturb
    /// the tests. The mark is seven characters long, and what follows it is the word.
    /// </summary>
    private string heard =>
        string.Join(' ', game.Log.Where(static line => line.StartsWith("Info: >", StringComparison.Ordinal)).Select(static line => line[7..]));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Object_TellsOfItsLife()
    {
        var thing = game.Build<DebugOnEvent>($"""
            <DebugOnEvent id="log"/>
            <EventsOnAwake onAwakeEvent="{log("awake")}"/><EventsOnEnable onEnableEvent="{log("on")}"/><EventsOnStart onStartEvent="{log("start")}"/>
            <EventsOnDisable onDisableEvent="{log("off")}"/><EventsOnDestroy onDestroyEvent="{log("gone")}"/>
            """).Object;
        game.RunFrame();
        thing.SetActive(false);
        thing.SetActive(true);
        thing.Destroy();
        game.RunFrame();
        // Start comes once, in the first frame, and isn't repeated when the object is switched on
        // again. Destroying an active object first switches it off, so off comes before gone.
        Assert.Equal("awake on start off on off gone", heard);
    }

    /// <summary>What was held before doesn't count, nor what is written into a field.</summary>
    [Fact]
    public void NamedInput_RaisesEvents_WhereverThePlayerIs()
    {
        game.AddEvents();
        var animator = game.Build<Animator>($"""
            <DebugOnEvent id="log"/><EventOnButtonPress onDown="true" onPress="{log("button")}"/><EventOnGlobalButtonPress onPress="{log("global")}"/>
            <Animator><Controller bools="AnyKeyPressed"><States><State name="A"/></States></Controller></Animator><ToggleParameterOnAnyKeyPressed/>
            """);
        var waiting = new UntilGlobalInputAction("Cancel", "Submit");
        var clicking = new WaitForAxisClick("Submit");
        var (pressing, releasing) = (new WaitForAxisPress("Submit"), new WaitForAxisRelease("Submit"));
        var commands = game.AddService<CommandExecutor>();
        commands.Execute(waiting);
        commands.Execute(clicking);
        commands.Execute(pressing);
        commands.Execute(releasing);
        game.RunFrames(3);
        // No key is held, so the wait for a release is over at once, while the others still need
        // something to happen.
        Assert.Equal((false, false, false, true), (waiting.Completed, clicking.Completed, pressing.Completed, releasing.Completed));

        game.Host.Devices.Press(Key.Return);
        game.RunFrame();
        // Pressing the key is enough for the wait for a press. The wait for a click is checked
        // only after the release, because a click needs both.
        Assert.True(animator.GetBool("AnyKeyPressed") && pressing.Completed);
        game.Host.Devices.Release(Key.Return);
        game.RunFrames(2);
        Assert.False(animator.GetBool("AnyKeyPressed"));
        Assert.Equal((true, true), (waiting.Completed, clicking.Completed));
        // One stroke raises the button event twice, as onDown is set, and the global one once. The
        // words are sorted because their order among each other isn't promised.
        Assert.Equal(["button", "button", "global"], heard.Split(' ').Order());
    }

    [Fact]
    public void Keys_AreLedToAControl_AndBackToIt()
    {
        game.AddEvents();
        game.Input.Press(Key.RightArrow);
        var first = game.Build<SelectInHierarchy>($"""
            <Canvas/><DebugOnEvent id="log"/><SelectInHierarchy reuseLastSelected="true" onSelectionSucceeded="{log("found")}" onSelectionFailed="{log("nothing")}"/>
            <Object name="Grey" size="50 50"><Button interactable="false"/></Object>
            <Object name="One" size="50 50"><Button/></Object>
            <Object name="Two" size="50 50"><Selectable/><SelectOnEnabled/><SubmitCancelTrigger submitTrigger="{log("used")}" cancelTrigger="{log("left")}"/></Object>
            """);
        game.RunFrames(2);
        // Two selects itself when it is enabled, so it already has the selection before the
        // hierarchy is asked.
        Assert.Equal("Two", selected());
        game.Input.Press(Key.Return);
        game.Input.Press(Key.Escape);

        // The grey button isn't counted, so index 0 means One.
        first.Event_SelectIndexInHierarchy(0);
        Assert.Equal("One", selected());
        // With reuseLastSelected the way leads back to Two. The choice of One by index in between
        // hasn't replaced what was remembered.
        first.Event_SelectInHierarchy();
        Assert.Equal("Two", selected());
        // Two usable controls have the indices 0 and 1, so 2 finds nothing and raises the event
        // for failure.
        first.Event_SelectIndexInHierarchy(2);
        Assert.Equal("used left found found nothing", heard);

        static string selected() => EventSystem.Current!.Selected!.Name;
    }

    [Fact]
    public void Objects_SwitchAndMoveOthers()
    {
        var root = game.Build<Transform>("""
            <Object id="a"/><Object id="b" active="false"/><Object id="c" position="1 0 0" active="false"/><Object id="d"><DeactivateOnAwake/></Object>
            <Object name="Others" active="false"><DeactivateObjectsWhenActive objsToDeactivate="@a"/></Object>
            <SetTargetActive id="on" target="@b"/><DetachTarget id="free" targets="@c" destroyWithSelf="true"/>
            <PositionTransformAt id="place" targetObject="@b" targetPosition="1 2 3"/>
            <TriggeredEvents><TriggeredEvents><StringToEvent eventName="go" triggeredEvent="@on.SetActive, @free.Detach, @place.PostionTransform"/></TriggeredEvents></TriggeredEvents>
            """);
        var (a, b, c, d) = (root.Find("a")!.Object, root.Find("b")!.Object, root.Find("c")!.Object, root.Find("d")!.Object);
        // One name sets off three calls in a row: b is switched on, c is set free, and b is moved.
        root.GetComponentOrThrow<TriggeredEvents>().FireEvents("go");
        root.Find("Others")!.SetActive(true);

        // Detaching also switches c on, since it was inactive in the content. Object d has
        // switched itself off on awaking.
        Assert.Equal((false, true, true, false), (a.ActiveSelf, b.ActiveSelf, c.ActiveSelf, d.ActiveSelf));
        Assert.Equal(new Vector3(1, 2, 3), b.Transform.Position);
        Assert.Null(c.Transform.Parent);
        root.Object.Destroy();
        game.RunFrames(2);
        // After being detached, c is no longer a child of the root and wouldn't go with it. It is
        // destroyed because destroyWithSelf ties it to the part that set it free.
        Assert.False(c.Exists());
    }

    [Fact]
    public void ButtonWithFourLooks_TellsItsAnimator()
    {
        game.AddEvents();
        var animator = game.Build<Animator>("""
            <Canvas/><Button/><SkinnedButton/><FourStateAsAnimator/>
            <Animator><Controller bools="Up, Over, Down, Disabled"><States><State name="A"/></States></Controller></Animator>
            """);
        game.RunFrame();
        animator.GetComponentOrThrow<SkinnedButton>().ButtonEnabled = false;
        game.RunFrame();
        Assert.True(animator.GetBool("Disabled"));
        // The button was disabled through its skin and is enabled through the plain button, so
        // both must share one state for the animator to leave Disabled.
        animator.GetComponentOrThrow<Button>().Interactable = true;
        game.RunFrame();
        // Which of the three looks applies is left open. What matters is that exactly one of them
        // is set.
        Assert.Single(["Up", "Over", "Down"], animator.GetBool);
        Assert.False(animator.GetBool("Disabled"));
    }

    /// <summary>
    /// Gives the text of an event attribute that calls the part with the ID log. The content must
    /// therefore hold a DebugOnEvent with that ID, and the mark before the word is what the heard
    /// property looks for.
    /// </summary>
    private static string log(string word) => $"@log.Event_DebugLog(>{word})";
}
