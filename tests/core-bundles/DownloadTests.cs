/*
 * Follows bundles from the host to the disk and into memory, through failures, silence, updates
 * and shutdown. A test offers bundles, installs the manifest and sets a Manner for a path on the
 * host; ContentGame then requests and loads the bundle and runs frames until the request is done.
 * The host's Asked and Sent tell how often it was asked and how many file bytes it gave, which
 * shows whether a download went on or started over. Manners must be set before the request reaches
 * the host, which looks them up once per request.
 */
using vrk.core.bundles.cache;
using vrk.engine.content;

namespace vrk.core.bundles.tests;

public sealed class DownloadTests : IDisposable
{
    private readonly ContentGame content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void ADownloadedBundle_IsOpenedWithoutTheHost()
    {
        content.Offer("000000ui_1", [], ("ui/Note.txt", "hello"));
        content.Install(1);
        Assert.False(content.Manager.CanRequestAsSync(content.Find("000000ui_1")));
        Assert.True(content.Download("000000ui_1").Status.Succeeded);
        // From here the host could only answer with an error page, so the bundle opened below must
        // come from the disk. The single entry in Asked confirms that no second request was made.
        content.Host.Files.Clear();

        // As after the next start.
        content.Install(1);
        Assert.True(content.Manager.CanRequestAsSync(content.Find("000000ui_1")));
        Assert.Equal("hello", content.Open("000000ui_1").Get<RawFile>("ui/note.txt")!.Text);
        Assert.Single(content.Host.Asked);
    }

    [Fact]
    public void OnlySomeDownloads_RunAtOnce()
    {
        string[] names = [.. Enumerable.Range(0, 10).Select(i => $"bundle{i}_1")];

        foreach (var name in names)
        {
            content.Offer(name, [], ("a.txt", name));
            // A stalled download never finishes, so it keeps its place and the count below can't
            // change because earlier ones are done.
            content.Host.Manners[file(name)] = FileHost.Manner.Stalls;
        }

        content.Install(1);
        var requests = names.Select(name => content.Manager.RequestBundle(content.Find(name))).ToList();
        requests.ForEach(content.Manager.Load);
        content.Game.RunFrames(2);

        Assert.Equal(content.Config.MaxConcurrentRequests, requests.Count(request => request.WWWLoading));
        // Places go in the order of the calls to Load: bundles 0 to 5 run, 6 to 9 wait.
        Assert.All(requests.Take(6), request => Assert.True(request.WWWLoading));
    }

    /// <summary>The next who asks gets a new chance.</summary>
    [Theory]
    [InlineData("missing", AssetBundleErrorCodes.BUNDLE_DOWNLOAD_ERROR_PREFIX + 404)]
    [InlineData("cut off", AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE)]
    [InlineData("changed", AssetBundleErrorCodes.BUNDLE_DOWNLOAD_ERROR_PREFIX + 200)]
    [InlineData("no host", AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE)]
    public void AFailedDownload_IsReportedOnce(string problem, int code)
    {
        content.Offer("ui_1", [], ("a.txt", new string('a', 1000)));
        content.Install(1);
        var whole = content.Host.Files[file("ui_1")];

        switch (problem)
        {
            case "missing":
                content.Host.Files.Clear();
                break;

            case "cut off":
                // The host announces the full length, sends half and hangs up. This counts as no
                // response, although a status line did arrive.
                content.Host.Manners[file("ui_1")] = FileHost.Manner.Breaks;
                break;

            case "changed":
                // The length stays the same, so the size can't give the change away and the
                // checksum has to. The host still answers 200, which is why the expected code ends
                // in 200.
                content.Host.Files[file("ui_1")] = [.. whole[..^1], 0];
                break;

            default:
                content.Host.Stop();
                break;
        }

        var reported = new List<int>();
        content.Manager.HandleBundleError += error => reported.Add(error.Code);
        content.Game.ExpectsErrors = true;
        var failed = content.Download("ui_1");
        // Assert.Single also covers the repeated attempt: however often the host was asked, the
        // event is raised once, with the same code as the request's status.
        Assert.Equal((code, code), (failed.Status.Code, Assert.Single(reported)));
        Assert.False(content.Manager.IsVersionCached(failed.Descriptor));

        // A stopped host isn't started again, so the second chance can only be tried in the other
        // cases.
        if (problem != "no host")
        {
            content.Host.Files[file("ui_1")] = whole;
            content.Host.Manners.Clear();
            Assert.True(content.Download("ui_1").Status.Succeeded);
        }
    }

    /// <summary>On some lines no large file would ever come otherwise. What a cut of the power has damaged is left out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADownloadThatBreaksOff_GoesOnFromThere(bool isDamaged)
    {
        content.Offer("ui_1", [], ("a.txt", new string('a', 1000)));
        content.Install(1);
        content.Host.Manners[file("ui_1")] = FileHost.Manner.Breaks;
        content.Game.ExpectsErrors = true;
        Assert.True(content.Download("ui_1").Status.Failed);
        // The second request asks for what is missing after the first half. While the manner is
        // Breaks the host sends nothing beyond the middle, so this attempt fails too and adds no
        // bytes.
        Assert.Equal(2, content.Host.Asked.Count);

        var (whole, before) = (content.Host.Files[file("ui_1")].Length, content.Host.Sent);

        if (isDamaged)
        {
            // The part sits in the cache folder under a name ending in ".unfinished", and there
            // must be exactly one.
            var part = Assert.Single(Directory.GetFiles(BundleCache.CacheLocation, "*.unfinished", SearchOption.AllDirectories));
            // The zeros have the length of what was received, so the damage shows only in the
            // checksum of the finished file.
            File.WriteAllBytes(part, new byte[before]);
        }

        content.Host.Manners.Clear();
        Assert.True(content.Download("ui_1").Status.Succeeded);
        // For a file of 600 bytes, 300 were sent before. Undamaged, the other 300 complete it:
        // 600. Damaged, those 300 give a wrong checksum, the part is dropped and all 600 are sent
        // again: 1200.
        Assert.Equal(isDamaged ? 2 * whole : whole, content.Host.Sent);
    }

    [Fact]
    public void ASilentDownload_BeginsAnewAfterTenSeconds()
    {
        content.Offer("ui_1", [], ("a.txt", new string('a', 1000)));
        content.Install(1);
        content.Host.Manners[file("ui_1")] = FileHost.Manner.Stalls;
        var request = content.Manager.RequestBundle(content.Find("ui_1"));
        content.Manager.Load(request);
        // Progress shows that the first half has come. Clearing the manners earlier could let the
        // host send the whole file at the first request.
        content.Game.WaitForThreads(() => request.Progress > 0);
        content.Host.Manners.Clear();

        // The two frames add up to 10.1 seconds of silence, so the limit is crossed in the second
        // one and not before.
        content.Game.RunFrame(9.9);
        Assert.DoesNotContain(content.Game.Log, entry => entry.Contains("stalled"));
        content.Game.RunFrame(0.2);
        content.Game.WaitForThreads(() => request.Loaded);
        Assert.Contains(content.Game.Log, entry => entry.Contains("stalled"));

        Assert.True(request.Status.Succeeded);
        Assert.Equal(2, content.Host.Asked.Count);
        // The second request continues after the half that had arrived. Starting from zero would
        // make Sent one and a half times the length.
        Assert.Equal(content.Host.Files[file("ui_1")].Length, content.Host.Sent);
    }

    /// <summary>Without this the player would look at a bar that never moves again.</summary>
    [Fact]
    public void AHostThatStaysSilent_CountsAsGone()
    {
        content.Offer("ui_1", [], ("a.txt", "a"));
        content.Install(1);
        content.Host.Manners[file("ui_1")] = FileHost.Manner.Silent;
        content.Game.ExpectsErrors = true;
        var request = content.Manager.RequestBundle(content.Find("ui_1"));
        content.Manager.Load(request);

        for (var attempt = 1; attempt <= 2; attempt++)
        {
            Assert.False(request.Loaded);
            // The frame of ten seconds must come after the host has received this attempt, or the
            // silence would not be counted against it. Two silent attempts use up the patience,
            // and the request then fails.
            content.Game.WaitForThreads(() => content.Host.Asked.Count == attempt);
            content.Game.RunFrame(10);
        }

        content.Game.WaitForThreads(() => request.Loaded);
        Assert.Equal(AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE, request.Status.Code);
    }

    /// <summary>However the update before went: only the checksum counts.</summary>
    [Fact]
    public void AnUpdatedBundle_ReplacesTheOldOne()
    {
        content.Offer("ui_1", [], ("a.txt", "old"));
        content.Install(1);
        var old = content.Open("ui_1");

        // The name stays "ui_1", so the address on the host stays the same as well; only the
        // content and with it the checksum differ.
        content.Offer("ui_1", [], ("a.txt", "new"));
        content.Install(2);

        // Somebody who has known the old one asks for it again.
        Assert.True(content.Manager.IsVersionCached(old.Descriptor));
        // The file on disk still fits the old descriptor but not the checksum of the new one, so
        // it has to be downloaded again.
        Assert.False(content.Manager.CanRequestAsSync(content.Find("ui_1")));
        var updated = content.Open("ui_1");
        Assert.NotSame(old, updated);
        Assert.Equal("new", updated.Get<RawFile>("a.txt")!.Text);
    }

    [Fact]
    public void ARecordFromBeforeAnUpdate_GoesOnWhileItIsUsed()
    {
        content.Offer("ui_1", [], ("a.txt", "old"));
        content.Install(1);
        var old = content.Download("ui_1");
        // The raised count marks the record as in use, so a request for ui_2 gets this same record
        // instead of a new one. Both descriptors share a UniqueID, which is how they meet.
        old.IncrementLoadingCount();
        content.Offer("ui_2", [], ("a.txt", "new"));
        content.Install(2);
        var descriptor = content.Find("ui_2");
        Assert.Equal(old.Descriptor.UniqueID, descriptor.UniqueID);

        Assert.Same(old, content.Manager.RequestBundle(descriptor));
        // With the count back at zero nothing holds the old record, and the next request gets one
        // with the new descriptor.
        old.DecrementLoadingCount();

        Assert.Same(descriptor, content.Manager.RequestBundle(descriptor).Descriptor);
        Assert.Equal("new", content.Open("ui_2").Get<RawFile>("a.txt")!.Text);
    }

    [Fact]
    public void AfterASpinDown_BundlesCanBeDownloadedAgain()
    {
        content.Offer("ui_1", [], ("a.txt", "hello"));
        content.Install(1);
        // The stall makes sure that a download is still under way when the manager is spun down.
        content.Host.Manners[file("ui_1")] = FileHost.Manner.Stalls;
        content.Manager.Load(content.Manager.RequestBundle(content.Find("ui_1")));
        content.Game.RunFrame();

        content.Manager.SpinDownAndClean();
        content.Game.RunFrame();
        Assert.Equal((null, false), (content.Manager.Configuration, content.Manager.Initialized));

        content.Host.Manners.Clear();
        // The spin-down has taken the configuration away; Install sets it again through
        // ResetBundleManager before it caches the manifest.
        content.Install(1);
        Assert.True(content.Download("ui_1").Status.Succeeded);
    }

    [Fact]
    public void ABundleThatNothingUses_IsClosedWhenOthersNeedTheRoom()
    {
        content.Offer("ui_1", [], ("a.txt", "a"));
        content.Offer("cards_1", ["ui_1"], ("b.txt", "b"));
        content.Install(1);
        var (ui, cards) = (content.Open("ui_1"), content.Open("cards_1"));
        var asset = cards.Get<RawFile>("b.txt")!;
        // The same asset is referenced twice, so the first removal below must leave its bundle in
        // use and the cache of unused bundles empty.
        content.Manager.AssetTracker.AddReference(asset.InstanceID, cards.Descriptor, new AssetName("b"));
        content.Manager.AssetTracker.AddReference(asset.InstanceID, cards.Descriptor, new AssetName("b"));
        // Room for one unused bundle: cards_1 enters first, then ui_1, which it needed, and that
        // pushes cards_1 out.
        content.Manager.LRUBundleCache.ChangeCapacity(1);

        content.Manager.AssetTracker.RemoveReference(asset);
        Assert.Empty(content.Manager.LRUBundleCache.GetCachedRequests());
        content.Manager.AssetTracker.RemoveReference(asset);

        // The bundle that it needed was set free as well, and the last of the two stays for now.
        Assert.Equal((true, false), (ui.AssetBundle.Exists(), cards.AssetBundle.Exists()));
        Assert.False(asset.Exists());
        Assert.Same(ui, content.Manager.RequestBundle(ui.Descriptor));
        // A request for ui_1 takes it back into use, so it no longer stands among the bundles that
        // may be closed.
        Assert.Empty(content.Manager.LRUBundleCache.GetCachedRequests());
    }

    private static string file(string name) => ContentGame.Folder + name + SerializedAssetBundleDescriptor.Extension;
}
