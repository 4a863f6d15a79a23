/*
 * Checks how long loaded assets, and the bundles that they come from, stay in memory. Reference
 * trackers say whether an owner still lives; the provider hands out references tied to such
 * trackers and lets go of the asset once the owner has gone. The constructor installs one bundle
 * and sets the capacity of the bundle cache to 0, so content.InUse shows directly whether
 * something still holds the bundle. Tests destroy owners, run frames so that the provider can
 * notice, and then look at what is left.
 */
using vrk.core.bundles.caching;
using vrk.engine.content;

namespace vrk.core.bundles.tests.caching;

public sealed class AssetCacheProviderTests : IDisposable
{
    private readonly ContentGame content = new();

    public AssetCacheProviderTests()
    {
        content.Offer("ui_1", [], ("ui/Row.xml", "<Template/>"), ("ui/Note.txt", "hello"));
        content.Install(1);

        // Whatever nobody holds is closed at once.
        content.Manager.LRUBundleCache.ChangeCapacity(0);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void Trackers_FollowTheirOwners()
    {
        var owner = content.Game.Add<CommandExecutor>("Owner");
        // This command never finishes by itself, so its tracker stays alive until the task is
        // stopped.
        var command = new Until(static () => false);
        var manual = new ManualReferenceTracker(new BaseReferenceTracker("a"));
        IReferenceTracker[] all = [new ComponentTracker(owner), new ObjectTracker(owner.Object), new CommandTracker(command), manual];
        var task = content.Executor.Execute(command);
        Assert.All(all, static tracker => Assert.True(tracker.StillAlive()));

        owner.Object.Name = "Renamed";
        // The object was called Owner when the trackers were made, so they look the name up when
        // asked instead of keeping the first one.
        Assert.Equal(["Renamed", "Renamed", "Until", "a"], all.Select(static tracker => tracker.GetSourceName()));
        owner.Object.DestroyNow();
        task.Stop();
        manual.DropReference();

        Assert.All(all, static tracker => Assert.False(tracker.StillAlive()));
        // The name can still be read after the owner was destroyed.
        Assert.Equal("Renamed", all[0].GetSourceName());
    }

    [Fact]
    public void SharedAsset_IsNeededUntilItsLastOwnerHasGone()
    {
        var (first, second, both) = (new ManualReferenceTracker(new BaseReferenceTracker("a")), new ManualReferenceTracker(new BaseReferenceTracker("b")),
            new MultipleReferenceTracker());
        both.AddTracker(first);
        both.AddTracker(second);
        first.DropReference();
        // The name comes from a tracker that still lives: a has been dropped, so b answers.
        Assert.Equal((true, "b"), (both.StillAlive(), both.GetSourceName()));
        second.DropReference();
        Assert.False(both.StillAlive());
    }

    [Fact]
    public void ABundle_StaysOpenWhileAnyOwnerNeedsSomethingOfIt()
    {
        var (first, second) = (content.Game.Add<CommandExecutor>(), content.Game.Add<CommandExecutor>());
        var note = load<RawFile>("ui/Note.txt", new ComponentTracker(first));
        // A second request for the same name shares the loaded object instead of making another.
        Assert.Same(note.Asset, load<RawFile>("ui/Note.txt", new ComponentTracker(second)).Asset);

        first.Object.Destroy();
        content.Game.RunFrames(2);
        // The first reference has lost its asset with its owner, while the second one alone keeps
        // the bundle open.
        Assert.Equal((null, "ui_1"), (note.Asset, Assert.Single(content.InUse)));

        second.Object.Destroy();
        content.Game.RunFrames(2);
        Assert.Empty(content.InUse);
        Assert.Empty(content.Provider.RequesterData);
    }

    [Fact]
    public void ACopy_KeepsWhatItIsMadeOf()
    {
        var parent = new SceneObject("Parent");
        // No tracker is given, so the life of the copy itself decides how long the bundle is
        // needed. Before the load there is no copy and the name is empty.
        var reference = content.Provider.GetPrefabReference<SceneObject>(parent.Transform, worldSpace: false, zero: false, refTracker: null);
        Assert.Equal("", reference.GetSourceName());
        run(reference, "ui/Row");
        Assert.Same(parent.Transform, reference.Asset!.Transform.Parent);

        content.Game.RunFrames(2);
        Assert.Equal(["ui_1"], content.InUse);
        // The copy is a child of this object and is destroyed with it, which releases the bundle.
        parent.Destroy();
        content.Game.RunFrames(2);

        Assert.Empty(content.InUse);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOwnerThatDiesDuringTheLoad_LeavesNothingBehind(bool copies)
    {
        var owner = new SceneObject("Owner");
        IAssetReference reference = copies
            ? content.Provider.GetPrefabReference<SceneObject>(owner.Transform, worldSpace: false, zero: false, refTracker: null)
            : content.Provider.GetReference<SceneObject>(new ObjectTracker(owner));
        var task = content.Executor.Execute(reference.Load(new AssetName("ui/Row"), content.Find("ui_1"), errorIfAsync: false));
        // One frame starts the load but does not finish it, so the owner is destroyed while the
        // work is under way.
        content.Game.RunFrame();
        Assert.False(task.IsEnded);

        owner.Destroy();
        content.Game.WaitForThreads(() => task.IsEnded);
        content.Download("ui_1");
        content.Game.RunFrame();

        Assert.Null(reference.Asset);
        Assert.Empty(content.Provider.RequesterData);
        // A count left above zero would mean that the broken-off load still claims the bundle.
        Assert.Equal(0, content.Manager.RequestBundle(content.Find("ui_1")).AssetLoadingCount);
        // With a single root left in the scene, no copy has been left behind without a parent.
        Assert.Single(content.Game.Engine.Scenes.AllRoots());
    }

    [Fact]
    public void AReference_LoadsOnce_AndOnlyForTheLiving()
    {
        // One reference has already been used for a load and the other has a dead owner. Both must
        // refuse with the same message.
        var used = load<RawFile>("ui/Note.txt", new BaseReferenceTracker("used"));
        var orphan = content.Provider.GetReference<RawFile>(new ObjectTracker(destroyed()));

        // The call to MoveNext belongs to the check, because the body of an iterator does not run
        // before its first step.
        Assert.All([used, orphan], reference => Assert.Equal(
            "AssetReference is not a valid state to load the asset!",
            Assert.Throws<InvalidOperationException>(() => reference.Load(new AssetName("ui/Note.txt"), content.Find("ui_1"), errorIfAsync: false)
                .MoveNext()).Message));

        // Switching the provider off takes the asset away even though the tracker of its owner was
        // never dropped.
        content.Provider.Enabled = false;
        Assert.Null(used.Asset);
        Assert.Empty(content.InUse);
    }

    private static SceneObject destroyed()
    {
        var gone = new SceneObject("Gone");
        gone.DestroyNow();
        return gone;
    }

    private IAssetReference<T> load<T>(string name, IReferenceTracker owner)
        where T : class
    {
        var reference = content.Provider.GetReference<T>(owner);
        run(reference, name);
        return reference;
    }

    /// <summary>
    /// Runs the load to its end as a command, so callers can read the asset straight afterwards.
    /// </summary>
    private void run(IAssetReference reference, string name) =>
        content.Run(reference.Load(new AssetName(name), content.Find("ui_1"), errorIfAsync: false).AsCommand());
}
