/*
 * Puts entries into the engine's journal and checks what a list of text objects makes of them:
 * wording, length, number, tint, and whether the panel opens. The constructor builds the tree but
 * leaves it inactive, so a test can still rearrange it before it switches the root on. A test then
 * adds entries with log, runs frames so that the dispatcher delivers them, and reads the list back
 * with entries.
 */
using vrk.core.logging;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.logging;

public sealed class LogViewTests : IDisposable
{
    private readonly HeadlessGame game = new() { ExpectsErrors = true };
    private readonly SceneObject root = new("log");
    private readonly SceneObject list;
    private readonly LogToText view;
    private readonly Animator panel;

    public LogViewTests()
    {
        // The tree stays off while it is built, so that a test can move the list elsewhere first
        // and nothing is shown too early.
        root.SetActive(false);
        root.AddComponent<LogDispatcher>();
        list = new SceneObject("list", root.Transform);
        view = list.AddComponent<LogToText>();
        view.TextPrototype = SceneObject.WithRect("entry", list.Transform).AddComponent<Text>();
        panel = list.AddComponent<Animator>();
        panel.Controller = new AnimatorController { Bools = { "Open" }, States = { new AnimatorController.State { Name = "closed" } } };
        list.AddComponent<LogAutoOpen>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The limit of 1000 counts message and stack together, without the level in front or the line
    /// break between them. With 600 and 600, the stack gets the 400 that are left. A message of
    /// exactly 1000 leaves the stack no room but keeps its line break, while one of 1500 is cut
    /// itself and has none.
    /// </summary>
    [Theory]
    [InlineData(LogLevel.Info, 5, 0, "Info: mmmmm")]
    [InlineData(LogLevel.Warning, 5, 3, "Warning: mmmmm\nsss")]
    [InlineData(LogLevel.Error, 1000, 3, "Error: 1000\n... TRUNCATED")]
    [InlineData(LogLevel.Error, 1500, 3, "Error: 1000... TRUNCATED")]
    [InlineData(LogLevel.Error, 600, 600, "Error: 600\n400... TRUNCATED")]
    public void Entry_ShowsAThousandCharacters(LogLevel level, int message, int stack, string expected)
    {
        root.SetActive(true);
        log(level, new string('m', message), new string('s', stack));
        game.RunFrame();

        var text = entries()[0].Value;
        // Long runs become their lengths to keep the expected texts short. The run of 1000 has to
        // be replaced first, since the pattern of 600 would also match inside it.
        text = text.Replace(new string('m', 1000), "1000").Replace(new string('m', 600), "600").Replace(new string('s', 400), "400");
        Assert.Equal(expected, text);
    }

    [Fact]
    public void OldestEntry_GivesItsPlaceToANewOne()
    {
        root.SetActive(true);

        for (var i = 1; i <= 21; i++)
        {
            log(LogLevel.Info, $"{i}");
        }

        game.RunFrame();

        // The list holds 20 entries: of 1 to 21, the first is dropped and 2 to 21 stay in order.
        Assert.Equal(Enumerable.Range(2, 20).Select(static i => $"Info: {i}"), entries().ConvertAll(static entry => entry.Value));
        Assert.False(view.TextPrototype.Object.ActiveSelf);
    }

    [Fact]
    public void OnlyErrors_OpenThePanel_UnlessTheyAreKnownToBeHarmless()
    {
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "Harmless.xml"),
            "<Template><DowngradeErrorProcessor downgradeToWarning=\"harmless\"/></Template>");
        var processor = game.Engine.Resources.Load<DowngradeErrorProcessor>("Harmless")!.Copy();
        processor.Object.AddComponent<LogDispatcher>();
        // The list now hangs below the processor and its dispatcher instead of the root, so its
        // entries pass the processor, which turns errors containing "harmless" into warnings.
        list.Transform.SetParent(processor.Transform);
        root.SetActive(true);

        log(LogLevel.Error, "harmless");
        log(LogLevel.Warning, "odd");
        game.RunFrame();
        Assert.False(panel.GetBool("Open"));
        // Equal tints show that the error is displayed just like the real warning after it.
        Assert.Equal(entries()[1].Tint, entries()[0].Tint);

        log(LogLevel.Exception, "harm");
        game.RunFrame();
        Assert.True(panel.GetBool("Open"));
        Assert.NotEqual(entries()[2].Tint, entries()[0].Tint);
    }

    [Fact]
    public void EntriesOfThreads_ArriveInOrder_AndAFailingListenerIsLeftOut()
    {
        root.SetActive(true);
        var heard = new List<string>();
        var dispatcher = root.GetComponent<LogDispatcher>()!;
        // This listener throws at its first entry and is dropped for it. The exception becomes an
        // entry of its own, heard once, after "a" and "b"; had the listener stayed, there would be
        // more of them.
        dispatcher.logMessageReceived += static (_, _, _) => throw new IOException("deaf");
        dispatcher.logMessageReceived += (message, _, _) => heard.Add(message);
        var worker = Background.StartThread("worker", () =>
        {
            log(LogLevel.Info, "a");
            log(LogLevel.Info, "b");
        });
        worker.Join();
        // The worker has finished, yet nothing is heard: delivery waits for a frame of the game.
        Assert.Empty(heard);
        game.RunFrames(5);

        Assert.Equal(["a", "b", "IOException: deaf"], heard);
    }

    private void log(LogLevel level, string message, string stack = "") =>
        game.Engine.Journal.Add(new LogEntry(level, message, stack, null));

    /// <summary>
    /// The prototype is a child of the list too, but it is inactive once the view runs and so is
    /// not among the texts found.
    /// </summary>
    private List<Text> entries()
    {
        var all = new List<Text>();
        list.GetComponentsInChildren(all);
        return all;
    }
}
