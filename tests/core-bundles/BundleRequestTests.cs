/*
 * Checks requests for whole bundles instead of single assets: retries after a refused download,
 * recovery from a damaged file, and cancelling. The constructor offers and installs one small
 * bundle without downloading it. Tests then disturb the host or the stored file, run a request,
 * and check its state, the host's downloads and AssetLoadingCount, which tells how many loads
 * still count on the bundle.
 */
using vrk.core.errors;
using vrk.engine.content;

namespace vrk.core.bundles.tests;

public sealed class BundleRequestTests : IDisposable
{
    private readonly ContentGame content = new();

    public BundleRequestTests()
    {
        content.Offer("ui_1", [], ("a.txt", "a"));
        content.Install(1);
    }

    private static string path => ContentGame.Folder + "ui_1.korrin3d";

    public void Dispose() => content.Dispose();

    /// <summary>A refusal that passes costs attempts; one that stays ends the request as failed.</summary>
    [Theory]
    [InlineData(true, AssetRequestStates.Loaded, "ui_1.korrin3d: 1 Successful")]
    [InlineData(false, AssetRequestStates.Failed, "ui_1.korrin3d: 3 Max-Failed")]
    public void AFailedDownload_IsTriedAgain(bool passes, AssetRequestStates end, string report)
    {
        content.Game.ExpectsErrors = true;
        content.Host.Files.TryRemove(path, out var whole);
        // Called at each error. If the refusal is to pass, the file is back before the next
        // attempt; otherwise the attempts run out.
        content.Manager.HandleBundleError += _ =>
        {
            if (passes)
            {
                content.Host.Files[path] = whole!;
            }
        };

        var request = content.Run(content.Requester.GetManual(content.Find("ui_1")));

        Assert.Equal((end, passes), (request.State, request.Status.Succeeded));
        Assert.Contains(report, content.Config.Reports);
    }

    [Fact]
    public void ADownloadedBundleThatIsDamaged_IsDownloadedAgain()
    {
        content.Game.ExpectsErrors = true;
        content.Download("ui_1");
        // Replaces the stored file, so the bundle can't be opened and has to be fetched again,
        // which makes two downloads in the end.
        File.WriteAllText(content.Find("ui_1").CacheLocation, "rubbish");

        var request = content.Run(new DependencyRequest("ui_1", content.Find("ui_1"), content.Manager));

        Assert.Equal(AssetRequestStates.Loaded, request.State);
        Assert.Equal("a", request.Request.Get<RawFile>("a.txt")!.Text);
        // A finished dependency request goes on holding its bundle until Release is called;
        // whoever runs one must release it.
        Assert.Equal(1, request.Request.AssetLoadingCount);
        request.Release();
        Assert.Equal(0, request.Request.AssetLoadingCount);
        Assert.Equal(2, content.Host.Asked.Count);
    }

    [Fact]
    public void ACancelledRequest_LetsGoOfTheBundle()
    {
        content.Host.Manners[path] = FileHost.Manner.Stalls;
        var request = content.Requester.GetManual(content.Find("ui_1"));
        content.Executor.Execute(request);
        // Waits until the download has really begun, so that the request is stopped in the middle
        // of it.
        content.Game.WaitForThreads(() => !content.Host.Asked.IsEmpty);

        AssetRequester.StopAllRequests();
        // The stop reaches the request in the next frame; only then do its state and code say so.
        content.Game.RunFrame();

        Assert.Equal((AssetRequestStates.Interrupted, CoreErrors.GENERIC_INTERRUPTION), (request.State, request.Status.Code));
        Assert.Equal(0, content.Manager.RequestBundle(content.Find("ui_1")).AssetLoadingCount);
    }
}
