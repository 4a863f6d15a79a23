/*
 * Starts a headless game in a scene that checks for the expansion file, and follows it until the
 * "Startup" scene inside that file is running. The constructor builds the file, puts it in the
 * folder of a local server and writes one scene for each of the two checking components. Tests
 * then disturb the way there: broken connections, a damaged or missing file, a full disk or a host
 * that is gone. They watch the current scene and the error shown.
 */
using System.Globalization;
using System.Text;
using vantrel.server;
using vrk.core.errors;
using vrk.core.networking;
using vrk.core.obb;
using vrk.core.tests.networking;
using vrk.engine.drawing;
using vrk.engine.storage;
using vrk.testing;

namespace vrk.core.tests.obb;

/// <summary>A program whose first real scene lies in its expansion file.</summary>
public sealed class CheckForObbTests : IDisposable
{
    /// <summary>
    /// The 345 agrees with the last part of the client version that ObbSettings reports.
    /// </summary>
    private const string fileName = "main.345.com.brenholtcraft.vantrel.obb";

    private readonly string hostFolder = Directory.CreateTempSubdirectory("obb-").FullName;
    private readonly HeadlessGame game = new();
    private readonly LocalServer server;
    private readonly string offered;

    public CheckForObbTests()
    {
        server = LocalServer.Start(new LocalServerSettings { HostFolder = hostFolder });
        LocalAuthority.Trust(server.Authority);
        offered = Path.Combine(Directory.CreateDirectory(Path.Combine(hostFolder, "obb")).FullName, fileName);
        var noise = new byte[300_000];
        // Random bytes hardly compress, so the file stays well above the 100,000 bytes after which
        // a test breaks the connection. The fixed seed gives the same content on each run.
        new Random(1).NextBytes(noise);
        var writer = new BundleWriter();
        writer.Add("scenes/Startup.xml", Encoding.UTF8.GetBytes("<Scene/>"));
        writer.Add("noise", noise);
        writer.Write(offered);

        var scenes = Directory.CreateDirectory(Path.Combine(game.Host.ContentFolder, "scenes")).FullName;

        foreach (var check in new[] { nameof(CheckForObb), nameof(EventyCheckForObb) })
        {
            // The scene is named after its component, so a test can pass the component's name to
            // Load.
            File.WriteAllText(
                Path.Combine(scenes, check + ".xml"), $"""<Scene><Object><{check}/><ObbSettings url="{server.WebAddress}/"/></Object></Scene>""");
        }
    }

    private string currentScene => game.Engine.Scenes.Current.Name;

    /// <summary>What the player hears of.</summary>
    private ErrorInfo shownError =>
        game.Engine.Scenes.AllRoots() is [var root, ..] && root.GetComponent<CheckForObb>() is var check && check.Exists() ? check.ErrorReason : default;

    /// <summary>Where there are no texts yet. Whoever speaks none of its languages reads English.</summary>
    [Theory]
    [InlineData("de-DE", "Verbindungsfehler")]
    [InlineData("ja-JP", "Connection Error")]
    public void Failure_IsToldInTheDevicesLanguage(string language, string header)
    {
        game.Host.Machine.Facts = game.Host.Machine.Facts with { Culture = CultureInfo.GetCultureInfo(language) };
        game.Build<ObbNetworkFailure>("<ObbNetworkFailure header='@header' body='@body'/><Object><Text id='header'/></Object><Object><Text id='body'/></Object>");
        Assert.Equal(header, game.Find<Text>().Value);
    }

    /// <summary>However often the line breaks. Once it is there, no host is needed any more.</summary>
    [Theory]
    [InlineData(nameof(CheckForObb))]
    [InlineData(nameof(EventyCheckForObb))]
    public void TheFirstScene_ComesOutOfTheDownloadedFile(string check)
    {
        // The file of another version must be gone in the end, since exactly one file may be left
        // in the folder.
        File.WriteAllText(Path.Combine(Obb.InitObbPath(), "main.344.com.brenholtcraft.vantrel.obb"), "of the version before");
        // More than 300,000 bytes in portions of 100,000 cannot arrive over one connection, so the
        // download has to go on after several breaks.
        server.Web.EndAfter(100_000);
        game.Engine.Scenes.Load(check);
        game.WaitForThreads(() => currentScene == "Startup", elapsed: 1);

        Assert.Equal(File.ReadAllBytes(offered), File.ReadAllBytes(Assert.Single(Directory.GetFiles(Obb.InitObbPath()))));

        // From here on the server refuses, so reaching "Startup" again shows that the local file
        // was enough.
        server.Web.Refusal = "closed";
        game.Engine.Scenes.Restart(check);
        game.RunFrames(3);
        Assert.Equal("Startup", currentScene);
    }

    /// <summary>Otherwise no start would ever come further.</summary>
    [Theory]
    [InlineData(nameof(CheckForObb))]
    [InlineData(nameof(EventyCheckForObb))]
    public void AFileThatCannotBeOpened_IsDownloadedAgain(string check)
    {
        game.Engine.Scenes.Load(check);
        game.WaitForThreads(() => currentScene == "Startup", elapsed: 1);
        var file = Directory.GetFiles(Obb.InitObbPath()).Single();
        // Zeros of the right length: comparing sizes finds nothing wrong, and only opening the
        // file shows that it is useless.
        File.WriteAllBytes(file, new byte[new FileInfo(offered).Length]);

        game.Engine.Scenes.Restart(check);
        // The current scene is still "Startup" from before, so without this frame the wait could
        // end before the restart has happened.
        game.RunFrame();
        game.WaitForThreads(() => currentScene == "Startup", elapsed: 1);

        Assert.Equal(File.ReadAllBytes(offered), File.ReadAllBytes(file));
    }

    /// <summary>An error shows once it lasts, and goes by itself when the file comes after all.</summary>
    [Fact]
    public void AFileThatIsNotThereYet_IsAskedForUntilItIs()
    {
        File.Move(offered, offered + "-");
        game.Engine.Scenes.Load(nameof(CheckForObb));
        game.WaitForThreads(() => shownError.Failed, elapsed: 1);
        Assert.Equal(DownloadObbErrorCodes.DOWNLOAD_PREFIX + 404, shownError.Code);

        // Nobody calls Retry here; the component has to ask again by itself.
        File.Move(offered + "-", offered);
        game.WaitForThreads(() => currentScene == "Startup", elapsed: 1);
    }

    /// <summary>A full disk is the player's business, so it is not tried again before they ask for it.</summary>
    [Fact]
    public void EachKindOfError_ShowsItsOwnObjects()
    {
        game.ExpectsErrors = true;
        // No disk has room for this length, so the download fails for want of storage before any
        // content matters.
        using var host = new AnsweringServer($"HTTP/1.1 200 OK\r\nContent-Length: {long.MaxValue}\r\n\r\n");
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "scenes", "Errors.xml"), $"""
            <Scene>
              <Object name="check">
                <CheckForObb showOnError="@any" showOnNetworkError="@network" showOnStorageError="@storage"/>
                <ObbSettings url="{host.Url}"/>
                <Object id="any" active="false"/><Object id="network" active="false"/><Object id="storage" active="false"/>
              </Object>
            </Scene>
            """);
        game.Engine.Scenes.Load("Errors");
        game.WaitForThreads(() => shownError.Failed, elapsed: 1);
        var root = game.Engine.Scenes.AllRoots()[0];
        // "any" appears with each kind of error, the other two only with their own.
        Assert.Equal(["any", "storage"], shown());

        // With the host gone, the next attempt meets a network error instead of a full disk.
        host.Dispose();
        root.GetComponent<CheckForObb>()!.Retry(deleteLocalFile: false);
        game.WaitForThreads(() => shown().Contains("network"), elapsed: 1);
        // The storage object has to disappear again, so what is shown follows the latest error and
        // does not pile up.
        Assert.Equal(["any", "network"], shown());

        string[] shown() => [.. root.Transform.Children.ToArray().Where(child => child.Object.ActiveSelf).Select(child => child.Name)];
    }

    public void Dispose()
    {
        // The folder goes last, because the server still offers files from it and the game may
        // still be downloading.
        game.Dispose();
        server.Dispose();
        Directory.Delete(hostFolder, recursive: true);
    }
}
