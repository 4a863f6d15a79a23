using System.Collections.Concurrent;
using vantrel.server;
using vantrel.tools;
using vrk.engine.ui;

namespace vantrel.tests.bundles;

/// <summary>
/// The screen that the game begins with gets packed content from the local server, start after start. The game goes on as soon
/// as all is there.
/// </summary>
public sealed class ContentUpdateTests : IDisposable
{
    /// <summary>Short, since a download that brings nothing for some seconds of the game's time is begun anew.</summary>
    private const double frameTime = 0.001;

    private readonly string folder = Directory.CreateTempSubdirectory("update-").FullName;
    private readonly ConcurrentQueue<string> log = [];
    private readonly LocalServer server;
    private HeadlessGame? game;

    public ContentUpdateTests()
    {
        write("cards/Card.xml", """<Template><Panel effect="effects/glow"/></Template>""");
        write("effects/glow.xml", "<Effect/>");
        write("sounds/theme.ogg", new string('s', 300_000));
        write("later/theme.ogg", "not needed at first");
        publish("cards");
        server = LocalServer.Start(new LocalServerSettings { HostFolder = host, LogsConversations = true, Log = log.Enqueue });
    }

    private string content => Path.Combine(folder, "content");

    private string host => Path.Combine(folder, "host");

    private string cache => Path.Combine(folder, "data", "bundleCache");

    /// <summary>What the game has asked for since the last look.</summary>
    private IReadOnlyList<string> asked
    {
        get
        {
            string[] lines = [.. log];
            log.Clear();
            return [.. lines.Where(line => line.Contains(" GET ")).Select(line => line[(line.IndexOf("GET ", StringComparison.Ordinal) + 4)..])];
        }
    }

    /// <summary>The bundles among that, without their versions.</summary>
    private IEnumerable<string> downloaded => asked.Where(path => path.EndsWith(".korrin3d", StringComparison.Ordinal)).Select(nameOf).Order();

    private IEnumerable<string> kept => Directory.GetDirectories(cache).Select(nameOf).Order();

    public void Dispose()
    {
        game?.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void EachStart_DownloadsOnlyWhatHasChanged()
    {
        start();
        Assert.Equal(["cards", "effects"], downloaded);

        start();
        Assert.Equal(
            [
                "/bundlelists/categories.version", "/bundlelists/login1v39",
                "/bundles-2/1.59.1/StandaloneWindows64/manifest.version", "/bundles-2/CRContent4/StandaloneWindows64/manifest.version",
            ],
            asked.Select(path => path.Split('_')[0]).Order(StringComparer.Ordinal));

        write("effects/glow.xml", """<Effect name="changed"/>""");
        publish("cards sounds");
        start();
        Assert.Equal(["effects", "sounds"], downloaded);
        Assert.Equal(["cards", "effects", "sounds"], kept);
    }

    [Fact]
    public void ADownloadThatIsCut_GoesOnByItself()
    {
        start();
        publish("cards sounds");
        server.Web.EndAfter(150_000);
        start();
        Assert.Equal(["cards", "effects", "sounds"], kept);
    }

    /// <summary>On "Retry" only what is missing is downloaded.</summary>
    [Fact]
    public void AFailedDownload_IsSaidAndMadeUpFor()
    {
        start();
        publish("cards sounds");
        var file = Directory.GetFiles(host, "*sounds*", SearchOption.AllDirectories).Single();
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, [.. whole[..^1], (byte)~whole[^1]]);

        start(fails: true);
        File.WriteAllBytes(file, whole);
        _ = asked;

        game!.Input.Click(game.Find<Button>("again"));
        game.WaitForThreads(isOver, frameTime);

        Assert.Equal("Main", game.Engine.Scenes.Current.Name);
        Assert.Equal(["sounds"], downloaded);
        Assert.Equal(["cards", "effects", "sounds"], kept);
    }

    private static string nameOf(string path) => Path.GetFileName(path).Split('_')[1];

    private void write(string path, string text)
    {
        var file = Path.Combine(content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <param name="needed">The bundles that players need before they sign in.</param>
    private void publish(string needed)
    {
        write("bundles.txt", $"""
            TC cards cards
            TC effects effects
            CR sounds sounds
            CR later later
            category login1v39 {needed}
            """);
        new Packer(content, host).Run();
    }

    /// <summary>Starts the game, again if need be, and waits until it goes on or says what is wrong.</summary>
    private void start(bool fails = false)
    {
        game?.Dispose();
        game = new HeadlessGame(Repository.Content, Path.Combine(folder, "data")) { ExpectsErrors = fails };
        game.Connect(server);
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(isOver, frameTime);
        Assert.Equal(fails ? "BundleLoader" : "Main", game.Engine.Scenes.Current.Name);
    }

    private bool isOver() => game!.Engine.Scenes.Current.Name == "Main" || GameObjectUtil.Find<Button>().Exists();
}
