/*
 * Checks the life of an asset request: loading from bundles that are here or elsewhere, retries,
 * damage, missing assets and early ends. The constructor offers ui_1, whose Row uses a template
 * from parts_1, so that requests for Row have to deal with a dependency. Tests take a file from
 * the host, make it stall or damage it on disk, then run requests to their end and look at states,
 * reports, the host's list of downloads and the bundles still in use.
 */
using vrk.core.bundles.cache;
using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.bundles.tests;

public sealed class AssetRequestTests : IDisposable
{
    private readonly ContentGame content = new();

    public AssetRequestTests()
    {
        content.Offer("parts_1", [], ("parts/Mark.xml", "<Template/>"));
        content.Offer("ui_1", ["parts_1"], ("ui/Row.xml", "<Template><Use template='parts/Mark'/></Template>"));
        content.Install(1);

        // Whatever nobody holds is closed at once.
        content.Manager.LRUBundleCache.ChangeCapacity(0);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void WhatIsHere_IsThereAfterTheFirstStep()
    {
        content.Download("parts_1");
        content.Download("ui_1");
        var request = ask<SceneObject>("ui/Row", "ui_1");

        // A false MoveNext means that the request finished in its first step, without a frame
        // passing.
        Assert.False(request.MoveNext());
        // The name was asked as "ui/Row" and comes back in lower case.
        Assert.Equal((AssetRequestStates.Loaded, 1f, "ui/row"), (request.State, request.Progress, request.LoadedAssetName.Name));
        Assert.Equal("Mark", request.Asset!.Transform.GetChild(0).Name);
        // Both the bundle and its dependency must be let go once the asset is loaded.
        Assert.All([record("ui_1"), record("parts_1")], static bundle => Assert.Equal(0, bundle.AssetLoadingCount));
    }

    [Fact]
    public void WhatIsElsewhere_IsDownloadedWithAllThatItNeeds()
    {
        var request = content.Run(ask<SceneObject>("ui/row", "ui_1"));

        Assert.Equal("Mark", request.Asset!.Transform.GetChild(0).Name);
        // The dependency is asked for before the bundle that needs it.
        Assert.Equal([path("parts_1"), path("ui_1")], content.Host.Asked);
    }

    /// <summary>A whole screen must not be missing because of one of its pictures.</summary>
    [Fact]
    public void WithoutSomethingThatItNeeds_AnAssetIsLoadedAllTheSame()
    {
        content.Game.ExpectsErrors = true;
        // Only the dependency is gone from the host; ui_1 itself can still be downloaded.
        content.Host.Files.TryRemove(path("parts_1"), out _);

        var request = content.Run(ask<SceneObject>("ui/Row", "ui_1"));

        Assert.Equal(AssetRequestStates.Loaded, request.State);
        Assert.Contains("Warning: ui/row is shown with stand-ins for what it needs from parts_1.korrin3d.", content.Game.Log);
    }

    [Fact]
    public void ABundleThatCannotBeHad_IsTriedFiveTimes()
    {
        content.Game.ExpectsErrors = true;
        content.Host.Files.TryRemove(path("parts_1"), out _);

        var request = content.Run(ask<SceneObject>("parts/Mark", "parts_1"));

        Assert.Equal((AssetRequestStates.Failed, AssetBundleErrorCodes.BUNDLE_DOWNLOAD_ERROR_PREFIX + 404), (request.State, request.Status.Code));
        // Each failed attempt is reported with the error code, which ends in the host's 404, and a
        // single closing report follows the fifth.
        Assert.Equal([.. Enumerable.Repeat("parts/mark: 1900404", 5), "parts/mark: 4 Max-Failed"], content.Config.Reports);
        Assert.Empty(content.InUse);
    }

    [Fact]
    public void RequestsForOneBundle_BothComeThroughItsTrouble()
    {
        content.Game.ExpectsErrors = true;
        content.Host.Files.TryRemove(path("parts_1"), out var whole);
        // Puts the file back at the first error, so the first download fails and the next
        // succeeds.
        content.Manager.HandleBundleError += _ => content.Host.Files[path("parts_1")] = whole!;
        var first = ask<SceneObject>("parts/Mark", "parts_1");
        // Only started here; it goes on while Run below drives the game for the second request.
        content.Executor.Execute(first);

        var second = content.Run(ask<SceneObject>("parts/Mark", "parts_1"));

        Assert.Equal((AssetRequestStates.Loaded, AssetRequestStates.Loaded), (first.State, second.State));
        // One failed download and one good one serve both requests. Had each downloaded for
        // itself, there would be more.
        Assert.Equal(2, content.Host.Asked.Count);
    }

    /// <summary>The index is whole, so the bundle opens.</summary>
    [Fact]
    public void AnAssetThatIsDamagedOnThisDevice_IsDownloadedAgain()
    {
        content.Game.ExpectsErrors = true;
        content.Offer("notes_1", [], ("notes/long.txt", new string('a', 1000) + "b"));
        content.Install(2);
        content.Download("notes_1");
        var file = content.Find("notes_1").CacheLocation;
        var bytes = File.ReadAllBytes(file);
        // Flips one bit in the last byte, which spoils the content but not the index, so the
        // damage shows only when the asset is read.
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);

        var request = content.Run(ask<RawFile>("notes/long.txt", "notes_1"));

        Assert.Equal(1001, request.Asset!.Text.Length);
        Assert.Equal(["notes/long.txt: 1 Successful"], content.Config.Reports);
        // The first download came from the test's own call, the second from the request after it
        // met the damage.
        Assert.Equal(2, content.Host.Asked.Count);
    }

    [Fact]
    public void WhatAWholeBundleLacks_IsNotDownloadedAgain()
    {
        var missing = content.Run(ask<SceneObject>("parts/Gone", "parts_1"));
        // The name exists here but holds a template, not a picture. That counts as missing, like a
        // name that isn't there.
        var other = content.Run(ask<Picture>("parts/Mark", "parts_1"));

        Assert.All([missing.Status, other.Status], static status => Assert.Equal(AssetBundleErrorCodes.BUNDLE_ASSET_MISSING_ERROR, status.Code));
        Assert.Equal([AssetRequestStates.Failed, AssetRequestStates.Failed], [missing.State, other.State]);
        // The bundle is sound, so another download could not help: one serves both requests.
        Assert.Single(content.Host.Asked);
        Assert.Empty(content.InUse);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARequestThatEndsEarly_LetsGoOfItsBundles(bool killed)
    {
        content.Download("parts_1");
        // The host never finishes ui_1, so the request is caught while it already holds parts_1
        // and waits for the rest.
        content.Host.Manners[path("ui_1")] = FileHost.Manner.Stalls;
        var request = ask<SceneObject>("ui/Row", "ui_1");
        var task = content.Executor.Execute(request);
        content.Game.WaitForThreads(() => content.Host.Asked.Contains(path("ui_1")));
        Assert.Equal(1, record("parts_1").AssetLoadingCount);

        if (killed)
        {
            task.Stop();
        }
        else
        {
            AssetRequester.StopAllRequests();
            // The request learns of the general stop in the next frame, whereas stopping its task
            // takes effect without one.
            content.Game.RunFrame();
            Assert.Equal(AssetRequestStates.Interrupted, request.State);
        }

        // The stalled bundle is still in use, but no request counts on it any more, and parts_1 is
        // closed.
        Assert.Equal(["ui_1"], content.InUse);
        Assert.Equal(0, record("ui_1").AssetLoadingCount);
        Assert.Empty(content.Config.Reports);
    }

    /// <summary>
    /// The first case finds the name inside the folder of its base. Where the name itself isn't
    /// found, as with "b" and "other", the base picture is taken.
    /// </summary>
    [Theory]
    [InlineData("a_icon", "a", "a/a_icon")]
    [InlineData("b", "a", "a")]
    [InlineData("alone", null, "alone")]
    [InlineData("other", "alone", "alone")]
    public void Sprites_AreChosenByTheirNames(string name, string? baseName, string expected)
    {
        // The offered .pic files are empty, so this gives the game a way to turn them into
        // pictures.
        content.Game.Engine.Resources.AddKind(static _ => Picture.Empty(1, 1), ".pic");
        content.Offer("art_1", [], ("a.pic", ""), ("a/a_frame.pic", ""), ("a/a_icon.pic", ""), ("alone.pic", ""));
        content.Install(2);

        var request = content.Run(content.Requester.GetSprite(new AssetName(name, baseName), content.Find("art_1"), asyncGet: false)!);

        Assert.Equal(expected, request.Asset!.Name);
    }

    private static string path(string bundle) => $"{ContentGame.Folder}{bundle}.korrin3d";

    private AssetRequest<T> ask<T>(string name, string bundle)
        where T : class => content.Requester.Get<T>(new AssetName(name), content.Find(bundle), asyncGet: false)!;

    /// <summary>
    /// Relies on the manager handing out the same record that running requests count themselves in.
    /// </summary>
    private AssetBundleRequest record(string bundle) => content.Manager.RequestBundle(content.Find(bundle));
}
