/*
 * Loads the test scene from the repository's content and works it with clicks, typing and keys,
 * then checks the log panel, the error reports, the quit sequence and the object hierarchy. The
 * test class registers itself as the error handler, so reports holds what would have been sent.
 * Most checks wait some frames, because panels fade and input is handled within frames.
 */
using vrk.core.application;
using vrk.core.diagnostics;
using vrk.core.logging;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.services;

/// <summary>Uses the testers' tools in their test scene as a person would.</summary>
public sealed class ServicesSceneTests : IDisposable, IClientErrorHandler
{
    private readonly HeadlessGame game = new(Repository.Content) { ExpectsErrors = true };
    private readonly List<string> reports = [];

    /// <summary>
    /// The event system's template has to be written before the scene is loaded, and the reporter
    /// can be found only once the scene is there.
    /// </summary>
    public ServicesSceneTests()
    {
        // These tests know nothing of the game and its inputs.
        game.Write("InputEventSystem/StandardEventSystem", $"<Template>{HeadlessGame.EventParts}</Template>");
        game.Engine.Scenes.Load("test/Services");
        game.Settle();
        Finder.FindOrThrow<ClientErrorReporter>().RegisterErrorHandler(this);
    }

    public void Dispose() => game.Dispose();

    void IClientErrorHandler.HandleError(string errorMessage, string stackTrace, string additionalInfo) => reports.Add(errorMessage);

    [Fact]
    public void Error_OpensTheLog_AndIsReportedOnce()
    {
        var panel = find("LogPanel").GetComponent<Group>()!;
        Assert.Equal(0, panel.Opacity);

        game.Input.Click(find("Fail").Transform);
        game.RunFrames(10);

        Assert.Equal(1, panel.Opacity);
        // One child of the list is not an entry, hence the subtraction.
        Assert.Equal(1, find("LogPanel/Window/entries").Transform.ChildCount - 1);
        Assert.Equal(["InvalidOperationException: Queue empty."], reports);

        game.Input.Click(find("LogPanel/Close").Transform);
        game.RunFrames(10);
        Assert.Equal(0, panel.Opacity);
    }

    [Fact]
    public void ClosingTheWindow_RunsTheQuitSequenceOnce()
    {
        var told = game.Add<Told>();
        // Quitting is asked for twice, by the window and by the button, while the handler may be
        // told only once.
        game.Host.RequestQuit();
        game.Input.Click(find("Quit").Transform);
        game.RunUntil(() => game.Engine.Quit.IsAgreed);

        Assert.Equal(1, told.Times);
    }

    [Fact]
    public void Hierarchy_FindsObjects_AndSwitchesThem()
    {
        var lines = find("Hierarchy/Window/lines").Transform;
        game.Input.Click(find("Hierarchy/Search").Transform);
        game.Input.Type("FPS");
        // The search ignores case: "FPS" finds the object named "Fps", and no other line is left.
        var line = Assert.Single(shown(lines));
        Assert.Equal("Fps", line.Object.GetComponentInChildren<Text>()!.Value);

        var figures = find("Diagnostics/Fps");
        Assert.False(figures.ActiveSelf);
        game.Input.Press(Key.LeftAlt, Key.M);
        // The keys switch the object without touching the list, whose toggle has to follow. The
        // click below goes the other way, from the toggle to the object.
        Assert.True(figures.ActiveSelf && line.ActiveToggle.IsOn);

        game.Input.Click(line.ActiveToggle);
        Assert.False(figures.ActiveSelf);
        // The line of an inactive object is shown at half opacity.
        Assert.Equal(0.5f, line.GetComponent<Group>()!.Opacity);
    }

    private static List<HierarchyItemRenderer> shown(Transform lines)
    {
        var found = new List<HierarchyItemRenderer>();
        lines.Object.GetComponentsInChildren(found);
        return found;
    }

    /// <summary>
    /// The path starts below the root named "Screen". A wrong path fails here with a null reference
    /// and not in the test's own check.
    /// </summary>
    private SceneObject find(string path)
    {
        var screen = game.Engine.Scenes.AllRoots().Find(static root => root.Name == "Screen")!;
        return screen.Transform.Find(path)!.Object;
    }

    private sealed class Told : Component, IApplicationQuitHandler
    {
        public int Times { get; private set; }

        public void HandleApplicationQuit() => Times++;
    }
}
