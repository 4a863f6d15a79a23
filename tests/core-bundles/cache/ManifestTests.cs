/*
 * Checks when a bundle manifest is downloaded, taken from its local copy or refused. Each test
 * publishes versions on the content host of a ContentGame and calls load(), which acts out one
 * start of the game: it resets the manager, asks for the version and then loads the manifest of
 * that version. The results are read from the finished command and from the requests that the host
 * has noted. That list is not cleared here, so the counts add up over a whole test.
 */
using vrk.core.bundles.cache;
using vrk.core.bundles.commands;

namespace vrk.core.bundles.tests.cache;

public sealed class ManifestTests : IDisposable
{
    private readonly ContentGame content = new();

    public ManifestTests() => content.Offer("ui_1", [], ("a.txt", "a"));

    private BundleConfig config => BundleConfig.Of(content.Manager, ContentGame.Branch);

    /// <summary>
    /// The small version file ends in .version and is not counted, so asking for the version at
    /// each start leaves this number alone.
    /// </summary>
    private int manifestsAsked => content.Host.Asked.Count(path => path.EndsWith(".manifest", StringComparison.Ordinal));

    public void Dispose() => content.Dispose();

    [Fact]
    public void AManifest_IsDownloadedOnlyWhenItsVersionChanged()
    {
        content.Publish(4);
        var first = load();
        // Nothing was noted before the first start, which reads as version 0.
        Assert.Equal((0, 4), (first.OldManifestVersion, first.NewManifestVersion));

        var again = load();
        Assert.Equal((4, 1), (again.OldManifestVersion, manifestsAsked));
        Assert.Equal("ui_1.korrin3d", Assert.Single(again.Manifest!.bundles).name);

        content.Offer("ui_2", [], ("a.txt", "b"));
        content.Publish(5);
        var next = load();
        Assert.Equal((4, 2), (next.OldManifestVersion, manifestsAsked));
        Assert.Equal("ui_2.korrin3d", next.Manifest!.bundles[0].name);
    }

    [Fact]
    public void ALostCopy_IsWrittenAgain()
    {
        content.Publish(4);
        load();
        var copy = Assert.Single(Directory.GetFiles(content.Game.Host.DataFolder, "*.manifestbf"));
        // The noted version still matches the published one, so only the missing file can tell the
        // loader to download again. The second load then finds the new copy, which keeps the count
        // at 2.
        File.Delete(copy);

        Assert.True(load().Success);
        Assert.True(load().Success);

        Assert.Equal(2, manifestsAsked);
    }

    /// <summary>The version of one that could not be kept must not be noted.</summary>
    [Fact]
    public void ACopyThatCannotBeWritten_FailsNothing()
    {
        content.Publish(4);
        load();
        var copy = Assert.Single(Directory.GetFiles(content.Game.Host.DataFolder, "*.manifestbf"));
        File.Delete(copy);
        // A folder with the name of the copy makes writing the file fail.
        Directory.CreateDirectory(copy);
        content.Publish(5);

        Assert.True(load().Success);

        Assert.Equal(0, load().OldManifestVersion);
        // Version 4 was downloaded once and version 5 at both later starts, because the old
        // version had gone back to 0.
        Assert.Equal(3, manifestsAsked);
    }

    /// <summary>
    /// Some rows are not JSON or lack a list, others hold names without a version or with a path in
    /// them. The number 4294967296 is one more than 32 bits can hold, and the last row mentions
    /// other_1.korrin3d, which is not among its bundles.
    /// </summary>
    [Theory]
    [InlineData("<html>")]
    [InlineData("")]
    [InlineData("""{"bundles":null}""")]
    [InlineData("""{"bundles":[{"name":"ui.korrin3d"}]}""")]
    [InlineData("""{"bundles":[{"name":"_1"}]}""")]
    [InlineData("""{"bundles":[{"name":"../ui_1.korrin3d"}]}""")]
    [InlineData("""{"bundles":[{"name":"_/...korrin3d"}]}""")]
    [InlineData("""{"bundles":[{"name":"ui_1.korrin3d","crc":4294967296}]}""")]
    [InlineData("""{"bundles":[{"name":"ui_1.korrin3d","as":[{"a":"x","d":["other_1.korrin3d"]}]}]}""")]
    public void ABadManifest_ChangesNothing(string json)
    {
        content.Publish(4);
        load();
        content.Publish(5, json);
        content.Game.ExpectsErrors = true;

        var bad = load();

        Assert.Equal(AssetBundleErrorCodes.CANT_PARSE_MANIFEST, bad.Status.Code);
        Assert.NotNull(bad.Error);
        Assert.Equal((null, false), (bad.Manifest, content.Manager.Initialized));
        content.Publish(4);
        // Version 4 is still the noted one, so the failed load of version 5 has not replaced it.
        Assert.Equal(4, load().OldManifestVersion);
    }

    [Fact]
    public void WhatTheHostRefuses_IsReported()
    {
        content.Game.ExpectsErrors = true;
        Assert.Equal(
            AssetBundleErrorCodes.MANIFEST_VERSION_DOWNLOAD_ERROR_PREFIX + 404,
            content.Run(new LoadManifestVersion(config, isCRManifest: false)).Status.Code);

        // Now the version can be had but its manifest can't, so the second command is the one that
        // reports the 404.
        content.Host.Files[ContentGame.Folder + "manifest.version"] = "4"u8.ToArray();
        Assert.Equal(AssetBundleErrorCodes.MANIFEST_DOWNLOAD_HTTP_ERROR_PREFIX + 404, load().Status.Code);
    }

    [Fact]
    public void ANewerManifest_IsNoticed()
    {
        content.Publish(4);
        // Before the first load there is no known version to compare with, and that does not count
        // as news.
        Assert.False(content.Run(new IsNewManifestAvailable(ContentGame.Branch)).NewManifestAvailable);
        load();
        Assert.False(content.Run(new IsNewManifestAvailable(ContentGame.Branch)).NewManifestAvailable);
        content.Publish(5);

        // The second branch is not asked any more: the host has none.
        Assert.True(content.Run(new IsNewManifestAvailable(ContentGame.Branch, "CRContent4")).NewManifestAvailable);
    }

    /// <summary>As at each start.</summary>
    private LoadManifest load()
    {
        content.Manager.ResetBundleManager(content.Config);
        var version = content.Run(new LoadManifestVersion(config, isCRManifest: false));
        return content.Run(new LoadManifest(config, version.ManifestInfo, content.Manager, crContent: false));
    }
}
