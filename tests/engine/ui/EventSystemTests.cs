/*
 * Checks the two things an EventSystem keeps one of: the input module at work and the selected
 * object. Modules and probes write what they are told into one shared log, and take() empties it,
 * so each check sees only what has happened since the last. The order of the words in it matters
 * as much as the words.
 */
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class EventSystemTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> log = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneModuleAtATime_IsTheCurrentOne()
    {
        var events = game.Add<EventSystem>();
        var first = addModule("first");
        var second = addModule("second");
        game.RunFrame();
        // Nobody wants to be active, so the first module is taken. Activation uses up the frame;
        // Process begins with the next.
        Assert.Equal("first update, second update, first activate", take());

        game.RunFrame();
        Assert.Equal("first update, second update, first process", take());

        // Both want it now, and the one at work keeps its place. Only when it no longer wants to
        // does the second take over, the old one being switched off first.
        second.IsWanted = first.IsWanted = true;
        game.RunFrame();
        first.IsWanted = false;
        game.RunFrame();
        Assert.Equal(
            "first update, second update, first process, first update, second update, first deactivate, second activate", take());
        Assert.Equal(second, events.Module);

        // A module that is disabled is told so before the others are updated, and gets no update
        // itself. The first takes over again though it doesn't ask to.
        second.Enabled = false;
        game.RunFrame();
        Assert.Equal("second deactivate, first update, first activate", take());

        events.Object.DestroyNow();
        Assert.Equal("first deactivate", take());
        Assert.Null(EventSystem.Current);

        Module addModule(string name)
        {
            var module = events.Object.AddComponent<Module>();
            (module.Label, module.Log) = (name, log);
            return module;
        }
    }

    [Fact]
    public void OneObject_IsSelected_AsLongAsItIsThere()
    {
        var events = game.Add<EventSystem>();
        var a = addProbe("a");
        var b = addProbe("b");
        events.Select(a.Object);
        // Selecting the same object again sends nothing.
        events.Select(a.Object);
        events.Select(b.Object);
        Assert.Equal("a select, a deselect, b select", take());

        // Hidden, the object doesn't count as selected. Shown again before a frame has passed, it
        // still is, and no message was sent.
        b.Object.SetActive(false);
        Assert.Null(events.Selected);
        b.Object.SetActive(true);
        Assert.Equal((b.Object, true), (events.Selected, b.IsSelected));

        b.Object.SetActive(false);
        // With a frame in between the selection is really lost and doesn't come back with the
        // object.
        game.RunFrame();
        b.Object.SetActive(true);
        Assert.Equal((null, false), (events.Selected, b.IsSelected));

        a.Select();
        a.Object.Destroy();
        // Destroy takes effect later, but the object is no longer reported as selected from this
        // moment.
        Assert.Null(events.Selected);
        game.RunFrame();
        b.Select();
        // The log reaches back to the first take(), so it also shows that b heard nothing of being
        // hidden, neither a deselect nor a second select.
        Assert.Equal("a select, a deselect, b select", take());

        EventProbe addProbe(string name)
        {
            var probe = game.Add<EventProbe>(name);
            probe.Log = log;
            return probe;
        }
    }

    private string take()
    {
        var text = string.Join(", ", log);
        log.Clear();
        return text;
    }

    private sealed class Module : InputModule
    {
        /// <summary>
        /// Given after AddComponent has made the module, so both need a value until then.
        /// </summary>
        public string Label { get; set; } = "";

        public List<string> Log { get; set; } = [];

        public bool IsWanted { get; set; }

        protected override void UpdateModule() => Log.Add($"{Label} update");

        protected override bool ShouldActivate() => IsWanted;

        protected override void Activate() => Log.Add($"{Label} activate");

        protected override void Deactivate() => Log.Add($"{Label} deactivate");

        protected override void Process() => Log.Add($"{Label} process");
    }
}
