/*
 * Checks the update that brings the bundles on the device in line with the published manifest.
 * Most tests call run(), which executes PreloadBundles against the content host, and then read
 * bundlesAsked to see which bundles were really downloaded. Reading that property also clears the
 * list of requests, so each look covers only what happened since the last one. Later tests change
 * or damage the published files between two runs, and the last ones run the commands for cleaning
 * up and analysing the cache on their own.
 */
using vrk.core.bundles.cache;
using vrk.core.bundles.commands;
using vrk.core.errors;
using vrk.engine.content;

namespace vrk.core.bundles.tests.commands;

public sealed class PreloadBundlesTests : IDisposable
{
    private readonly ContentGame content = new();

    public PreloadBundlesTests()
    {
        // Only cards needs another bundle, namely ui, while music stands alone. This lets a test
        // tell what was fetched as a dependency from what was fetched because everything was
        // wanted.
        content.Offer("en_US_ui_1", [], ("a.txt", "a"));
        content.Offer("en_US_cards_1", ["en_US_ui_1"], ("b.txt", "b"));
        content.Offer("en_US_music_1", [], ("c.txt", "c"));
        content.Publish(1);
    }

    /// <summary>What was downloaded since the last look, without the files that only list.</summary>
    private List<string> bundlesAsked
    {
        get
        {
            // The copy has to be made before the list is cleared, since the query below is only
            // run afterwards.
            string[] asked = [.. content.Host.Asked];
            content.Host.Asked.Clear();
            // The 7 covers the slash and en_US_, and the 9 covers .korrin3d, so a path ending in
            // /en_US_ui_1.korrin3d becomes ui_1. Sorting makes the result independent of the order
            // in which downloads began.
            return [.. asked.Where(path => path.EndsWith(".korrin3d", StringComparison.Ordinal)).Select(path => path[(path.LastIndexOf('/') + 7)..^9]).Order()];
        }
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void AnUpdate_BringsEverythingOnce()
    {
        var update = run();

        Assert.Equal((ErrorInfo.NONE, 1), (update.Status, update.GetPercent()));
        Assert.Equal(["cards_1", "music_1", "ui_1"], bundlesAsked);
        Assert.True(run().Status.Succeeded);
        // With everything in place, a second update costs one request for the version and not even
        // the manifest.
        Assert.Equal([ContentGame.Folder + "manifest.version"], content.Host.Asked);
    }

    /// <summary>Lists come with the line ends of every system, and name bundles by how they begin behind the language.</summary>
    [Fact]
    public void ACategory_BringsItsBundlesAndWhatTheyNeed()
    {
        content.Host.Files["bundlelists/categories.version"] = "7"u8.ToArray();
        // The 7 from the version file is part of the name of the list. The entry card matches
        // cards_1, which brings ui_1 along; none matches nothing, and the empty lines must not
        // match everything, or music_1 would be fetched too.
        content.Host.Files["bundlelists/login_7.txt"] = "\r\ncard\r\n\rnone\n"u8.ToArray();

        Assert.True(run("login").Status.Succeeded);

        Assert.Equal(["cards_1", "ui_1"], bundlesAsked);
        // An empty category stands for all content, of which music_1 is still missing.
        Assert.True(content.Run(new DoesUserNeedToDownloadBundles("")).DownloadRequired);
        Assert.False(content.Run(new DoesUserNeedToDownloadBundles("login")).DownloadRequired);
    }

    /// <summary>Whether the line is cut, the answer is an error or the file is not what the manifest says.</summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("missing")]
    [InlineData("damaged")]
    public void AfterAFailure_OnlyWhatIsMissingIsDownloaded(string failure)
    {
        var path = ContentGame.Folder + "en_US_music_1.korrin3d";
        var whole = content.Host.Files[path];
        content.Game.ExpectsErrors = true;
        content.Config.MaxConcurrentRequests = 1;

        switch (failure)
        {
            case "cut":
                content.Host.Manners[path] = FileHost.Manner.Breaks;
                break;
            case "missing":
                content.Host.Files.TryRemove(path, out _);
                break;
            case "damaged":
                // Only the last byte is inverted, so the length stays right and the damage shows
                // in the content alone.
                content.Host.Files[path] = [.. whole[..^1], (byte)~whole[^1]];
                break;
        }

        Assert.True(run().Status.Failed);
        Assert.Contains("music_1", bundlesAsked);

        content.Host.Manners.Clear();
        content.Host.Files[path] = whole;
        Assert.True(run().Status.Succeeded);
        // The other two bundles were kept from the failed update, so just the missing one is asked
        // for again.
        Assert.Equal(["music_1"], bundlesAsked);
    }

    /// <summary>Such as one that was asked for during the game.</summary>
    [Fact]
    public void ADownloadThatFailsWhileManifestsAreLoaded_EndsTheUpdate()
    {
        content.Install(1);
        content.Game.ExpectsErrors = true;
        content.Host.Manners[ContentGame.Folder + "en_US_ui_1.korrin3d"] = FileHost.Manner.Breaks;
        content.Host.Manners[ContentGame.Folder + "manifest.version"] = FileHost.Manner.Silent;
        // This download is started outside the update, which must still notice that it fails.
        content.Manager.Load(content.Manager.RequestBundle(content.Find("en_US_ui_1")));

        var update = run();

        Assert.Equal(AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE, update.Status.Code);
        // No manifest was asked for, so the update ended while it was still waiting for the
        // version.
        Assert.DoesNotContain(content.Host.Asked, path => path.EndsWith(".manifest", StringComparison.Ordinal));
    }

    [Fact]
    public void AnUpdate_RemovesWhatIsOld()
    {
        run();
        content.Offer("en_US_ui_2", [], ("a.txt", "new"));
        // The name stays cards_1 but the content differs, so a comparison of names alone would
        // miss this change.
        content.Offer("en_US_cards_1", ["en_US_ui_2"], ("b.txt", "changed under the same name"));
        content.Publish(2);
        // Forgets the downloads of the first run, so that the check below sees those of the
        // second.
        _ = bundlesAsked;

        Assert.True(run().Status.Succeeded);

        Assert.Equal(["cards_1", "ui_2"], bundlesAsked);
        Assert.Equal(
            ["en_US_cards_1", "en_US_music_1", "en_US_ui_2"],
            Directory.GetDirectories(BundleCache.CacheLocation).Select(folder => Path.GetFileName(folder)).Order());
        // The usage times are written on another thread, so the test waits for them. There is one
        // for each bundle that is left.
        content.Game.WaitForThreads(() => BundleCache.GetUsageTimestamps().Count == 3);
    }

    /// <summary>Manifests are kept by the address that they came from, which can be another at every start.</summary>
    [Fact]
    public void OfAllAddresses_OnlyTheLastKeepsItsManifests()
    {
        var folder = content.Game.Host.DataFolder;
        run();
        string[] present = [.. Directory.GetFiles(folder, "en_US*").Order()];
        // Only the address differs, which gives the two files below names of their own beside
        // those of the real address.
        var other = BundleConfig.Of(content.Manager, ContentGame.Branch) with { AssetURL = "https://127.0.0.1:1/" };
        string[] old = [folder + other.getManifestFilePath(isCR: true), folder + other.getManifestVersionFilePath(isCR: true)];
        Array.ForEach(old, static file => File.WriteAllText(file, "old"));

        run();

        // The old files are deleted in the background, so their end has to be waited for.
        content.Game.WaitForThreads(() => !Array.Exists(old, File.Exists));
        Assert.Equal(2, present.Length);
        Assert.Equal(present, Directory.GetFiles(folder, "en_US*").Order());
    }

    /// <summary>The manifest counts as known from then on, but what lies on the device is still what it was before.</summary>
    [Fact]
    public void AnUpdateThatWasBrokenOff_IsMadeUpFor()
    {
        run();
        content.Offer("en_US_ui_1", [], ("a.txt", "changed under the same name"));
        content.Publish(2);
        var config = BundleConfig.Of(content.Manager, ContentGame.Branch);
        // Loading just the manifest of version 2 leaves the state of an update that ended before
        // its first bundle: the new version is noted, but the old ui_1 is still stored.
        content.Run(new LoadManifest(config, config.getManifestInfo(isCR: false, 2), content.Manager, crContent: true));
        _ = bundlesAsked;

        Assert.True(run().Status.Succeeded);

        // An update that trusted the noted version would download nothing here.
        Assert.Equal(["ui_1"], bundlesAsked);
    }

    /// <summary>Players can go on while their content is brought up to date, so old versions are still held, or on their way.</summary>
    [Fact]
    public void AnOldVersionThatIsStillNeeded_DoesNotPassForTheNewOne()
    {
        run();
        var old = content.Open("en_US_music_1");
        // The reference keeps the old music bundle open during the updates that follow.
        content.Manager.AssetTracker.AddReference(old.Get<RawFile>("c.txt")!.InstanceID, old.Descriptor, new AssetName("c"));
        // The stored copy of ui_1 is removed so that loading it again needs the host, where the
        // download then stalls. The descriptor is looked up first because the later calls need it.
        var (known, gone) = (content.Find("en_US_ui_1"), BundleCache.ClearCachedVersion("en_US_ui_1"));
        content.Host.Manners[ContentGame.Folder + "en_US_ui_1.korrin3d"] = FileHost.Manner.Stalls;
        content.Manager.UncacheVersion(known);
        content.Manager.Load(content.Manager.RequestBundle(known));
        // The first run asked for ui_1 once, so a count of 2 means that the new download has
        // reached the host.
        content.Game.WaitForThreads(() => content.Host.Asked.Count(path => path.Contains("ui_1")) == 2);
        Assert.True(gone);

        // The second round starts from version 2, so it also shows that an update still works
        // after one that ran beside the held bundles.
        for (var version = 2; version <= 3; version++)
        {
            _ = bundlesAsked;
            content.Offer($"en_US_ui_{version}", [], ("a.txt", "a"));
            // The file of cards stays the same and only its dependency changes, which is why cards
            // is missing from the expected downloads.
            content.Offer("en_US_cards_1", [$"en_US_ui_{version}"], ("b.txt", "b"));
            content.Offer($"en_US_music_{version}", [], ("c.txt", "c"));
            content.Publish(version);

            Assert.True(run().Status.Succeeded);
            Assert.Equal([$"music_{version}", $"ui_{version}"], bundlesAsked);
        }

        Assert.True(content.Open("en_US_music_3").AssetBundle.Exists());
    }

    [Fact]
    public void WithoutAManifestInThePlayersLanguage_TheEnglishOneCounts()
    {
        TextLocalization.CurrentLocale = TextLocalization.Locale.de_DE;

        Assert.True(run().Status.Succeeded);

        Assert.Equal(3, bundlesAsked.Count);
    }

    [Fact]
    public void ARefusedDownload_DoesNotBegin()
    {
        long asked = 0;
        // The callback receives the size of the download before it begins, and an error that it
        // returns becomes the status of the update.
        var update = content.Run(new PreloadBundles(content.Config, [ContentGame.Branch], "", (_, size) =>
        {
            asked = size;
            return Task.FromResult<ErrorInfo>(AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL);
        }));

        Assert.Equal(AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL, update.Status.Code);
        Assert.Equal(content.Manifest.bundles.Sum(bundle => bundle.s), asked);
        Assert.Empty(bundlesAsked);
    }

    /// <summary>One that isn't whole yet may be on its way into another game with the same folder.</summary>
    [Fact]
    public void ABundleThatIsBeingStored_IsNotCleanedAway()
    {
        run();
        var bundle = BundleCache.GetOnDiskPath("en_US_ui_1");
        // Without its .crc file the bundle does not count as completely stored. The file is moved
        // rather than deleted, so it stays in the folder under another name.
        File.Move(bundle + ".crc", bundle + ".later");
        // The manifest goes straight to the command and not through LoadManifest, so its bundles
        // are prepared here.
        Array.ForEach(content.Manifest.bundles, static one => one.PreProcess(null, "", 1, new HashSet<string>()));
        content.Run(new CleanupBundleCache([content.Manifest], []));
        Assert.True(File.Exists(bundle));
    }

    [Fact]
    public void ABundle_ExpiresADayBeforeItHasTo()
    {
        run();
        var (needed, day) = (content.Manifest.bundles, 24 * 60 * 60);
        Array.ForEach(needed, bundle => bundle.PreProcess(null, "", 1, new HashSet<string>()));
        // A bundle last used at this second is still valid, and one second earlier it has expired.
        // If the delay were 30 days, the limit would lie 29 days back.
        var limit = content.Game.Host.Now.ToUnixTimeSeconds() - (BundleCache.ExpirationDelay - day);
        BundleCache.MarkAsUsed(needed[..1], limit - 1);
        BundleCache.MarkAsUsed(needed[1..2], limit);
        // A bundle without a usage time counts as new, whatever is stored on the device.
        BundleCache.RemoveUsageTimestamps([needed[2].CacheName]);

        var analysis = content.Run(new AnalyzeBundleCacheDB([content.Manifest]));

        Assert.Equal(
            (needed[0], needed[1], needed[2]),
            (analysis.ExpiredCachedBundles.Single(), analysis.ValidCachedBundles.Single(), analysis.NewBundles.Single()));
    }

    /// <summary>
    /// An empty category asks for everything, and null in place of the callback lets the download
    /// begin without a question.
    /// </summary>
    private PreloadBundles run(string category = "") => content.Run(new PreloadBundles(content.Config, [ContentGame.Branch], category, null));
}
