/*
 * Checks BundleLoader and BundledPrefabLoader, which load an asset by name and tell their owner
 * through a callback when their state changes. Two bundles each hold a Note, so a result shows
 * which was loaded. The list shown collects the state at each callback of a loader from make.
 */
using vrk.core.bundles.caching;
using vrk.engine.content;
using States = vrk.core.bundles.BundledLoader.States;

namespace vrk.core.bundles.tests;

public sealed class BundleLoaderTests : IDisposable
{
    private readonly ContentGame content = new();
    private readonly List<States> shown = [];

    public BundleLoaderTests()
    {
        content.Offer("ui_1", [], ("ui/Note.txt", "hello"), ("ui/Row.xml", "<Template/>"));
        content.Offer("other_1", [], ("other/Note.txt", "other"));
        content.Install(1);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void WhatIsHere_IsThereWhenTheCallReturns()
    {
        content.Download("ui_1");
        var loader = make();

        loader.LoadAsset("Note");

        Assert.Equal("hello", loader.Asset!.Text);
        // With the bundle here, the loader goes straight to Loaded and no Loading state is told.
        Assert.Equal([States.Loaded], shown);
        Assert.Equal(2ul, loader.Version);
        loader.LoadAsset("");
        loader.LoadAsset(null);
        // The empty name clears the asset and is told once; null after it changes nothing and adds
        // no callback.
        Assert.Equal([States.Loaded, States.Loaded], shown);
        Assert.Null(loader.Asset);
    }

    [Fact]
    public void TheRest_ComesLater()
    {
        var loader = make();

        loader.LoadAsset("Note");
        Assert.Equal((States.Loading, null), (loader.State, loader.Asset));
        content.Game.WaitForThreads(() => loader.State != States.Loading);

        Assert.Equal("hello", loader.Asset!.Text);
        Assert.Equal([States.Loading, States.Loaded], shown);
    }

    [Fact]
    public void AnotherLoad_TakesThePlaceOfTheOneUnderWay()
    {
        // Keeps the first load under way for good, so only the second can finish.
        content.Host.Manners[ContentGame.Folder + "ui_1.korrin3d"] = FileHost.Manner.Stalls;
        content.Download("other_1");
        // The callback throws at each state change. The loader must carry on and the exception
        // ends up in the log.
        var loader = new BundleLoader<RawFile>(new BaseReferenceTracker("test"), stateChangedCallback: () => throw new NotSupportedException("Not my fault."));
        loader.LoadAsset("ui/Note");

        loader.LoadAsset("other/Note");

        Assert.Equal("other", loader.Asset!.Text);
        // The replaced load no longer counts on its bundle.
        Assert.Equal(0, content.Manager.RequestBundle(content.Find("ui_1")).AssetLoadingCount);
        Assert.Equal("Exception: NotSupportedException: Not my fault.", content.Game.Log[^1]);
    }

    [Fact]
    public void WhatCannotBeLoaded_IsAnError()
    {
        content.Download("ui_1");
        var unknown = make();
        unknown.LoadAsset("Gone");
        Assert.Equal((States.Error, "Error: Asset not in manifest! ui/gone"), (unknown.State, content.Game.Log[^1]));

        var place = new SceneObject("Place").Transform;
        var component = new BundledPrefabLoader<AssetCacheProvider>(place, worldSpace: false, zero: false);
        component.LoadAsset("ui/Row");
        // Row has no AssetCacheProvider, so the state is Error and Asset is null, yet the copy was
        // made and stays under the place.
        Assert.Equal((States.Error, null, 1), (component.State, component.Asset, place.ChildCount));

        content.Manager.Initialized = false;
        var early = make();
        early.LoadAsset("Note");
        Assert.Equal((States.UNINITIALIZED, "Error: Bundle manager is not initialized!"), (early.State, content.Game.Log[^1]));
    }

    private BundleLoader<RawFile> make()
    {
        // The callback reads the loader it belongs to, so the variable must exist before the
        // constructor is called. It is set by the time LoadAsset can lead to a callback.
        BundleLoader<RawFile> loader = null!;
        // The pattern turns "Note" into "ui/Note".
        return loader = new BundleLoader<RawFile>(new BaseReferenceTracker("test"), "ui/{0}", () => shown.Add(loader.State));
    }
}
