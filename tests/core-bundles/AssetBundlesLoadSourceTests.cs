/*
 * Checks that Loader serves templates, components and scenes out of downloaded bundles as well as
 * from the game's shipped content. The constructor ships a template named Known and offers another
 * of the same name in ui_1, so a child's name tells where a result came from. Tests call Install
 * themselves, since some look at the time before it, and then run the game's frames until loads
 * finish.
 */
using vrk.core.loader;

namespace vrk.core.bundles.tests;

public sealed class AssetBundlesLoadSourceTests : IDisposable
{
    private readonly ContentGame content = new();

    public AssetBundlesLoadSourceTests()
    {
        content.Game.Write("Known", "<Template><Object name='shipped'/></Template>");
        content.Offer(
            "ui_1",
            [],
            ("Known.xml", "<Template><Object name='downloaded'/></Template>"),
            ("Row.xml", "<Template position='7 0 0'><CommandExecutor/></Template>"),
            ("scenes/Home.xml", "<Scene><Use template='Row'/></Scene>"));
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void Content_ComesOutOfBundlesFirst()
    {
        Assert.Equal("shipped", child(Loader.Load<SceneObject>("Known")));

        content.Install(1);
        // Installing does not download the bundle, and a synchronous load cannot wait for it, so
        // the shipped template is still the answer.
        Assert.Equal("shipped", child(Loader.Load<SceneObject>("Known")));

        var later = Loader.LoadAsync<SceneObject>("Known");
        content.Game.WaitForThreads(() => later.IsCompleted);
        Assert.Equal("downloaded", child(later.FinishedResult()));
        // Once the asynchronous load has brought the bundle, synchronous loads find it too, and
        // another asynchronous one is complete on return.
        Assert.Equal("downloaded", child(Loader.Load<SceneObject>("Known")));
        Assert.True(Loader.LoadAsync<SceneObject>("Known").IsCompleted);
    }

    [Fact]
    public void ComponentsAndCopies_ComeOutOfBundlesToo()
    {
        content.Install(1);
        content.Download("ui_1");
        var owner = content.Game.Add<CommandExecutor>();

        var copy = Loader.LoadAndInstantiate<CommandExecutor>("Row", owner.Transform)!;

        Assert.Equal(new Vector3(7, 0, 0), copy.Transform.LocalPosition);
        Assert.NotNull(Loader.Load<CommandExecutor>("Row", owner));
        // Known exists but has no CommandExecutor, so asking for that component gives null, just
        // as an unknown name does.
        Assert.Null(Loader.Load<CommandExecutor>("Known", owner));
        Assert.Null(Loader.LoadAndInstantiate<Transform>("Unknown", owner.Transform));
    }

    /// <summary>Whoever was told that there is none would not know of a copy that comes later.</summary>
    [Fact]
    public void ACopyThatIsNotThereAtOnce_DoesNotTurnUpLater()
    {
        content.Offer("parts_1", [], ("Part.xml", "<Template/>"));
        // Whole needs a template from another bundle, so both bundles must be there before a copy
        // can be made at once.
        content.Offer("rows_1", ["parts_1"], ("Whole.xml", "<Template><Use template='Part'/></Template>"));
        content.Install(1);
        var place = new SceneObject("Place").Transform;

        Assert.Null(Loader.LoadAndInstantiate<Transform>("Whole", place));
        // The call above gave null but still set the downloads going, and this waits until both
        // bundles could answer synchronously.
        content.Game.WaitForThreads(() => content.Manager.CanRequestAsSync(content.Find("rows_1"))
            && content.Manager.CanRequestAsSync(content.Find("parts_1")));

        // The files are there a moment before the downloads end.
        content.Download("parts_1");
        content.Download("rows_1");
        // A few frames give a belated copy the chance to appear before the count is checked.
        content.Game.RunFrames(5);
        Assert.Equal(0, place.ChildCount);

        Assert.Equal(1, Loader.LoadAndInstantiate<Transform>("Whole", place)!.ChildCount);
        // One child proves that the failed first call left nothing behind, even after the second
        // succeeded.
        Assert.Equal(1, place.ChildCount);
    }

    /// <summary>
    /// The owner's transform is the parent in both cases; isNamed decides whether the owner is also
    /// passed as the context.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOwnerThatIsGoneWhenTheCopyComes_GetsNone(bool isNamed)
    {
        content.Install(1);
        var owner = content.Game.Add<CommandExecutor>("Owner");
        // Counted while the owner still exists. After it is destroyed one root fewer must remain,
        // so a copy left without a parent would show up in the count.
        var roots = content.Game.Engine.Scenes.AllRoots().Count;

        var copy = Loader.LoadAndInstantiateAsync<Transform>("Row", owner.Transform, context: isNamed ? owner : null);
        // Lets the load get under way before its owner is destroyed.
        content.Game.RunFrame();
        owner.Object.Destroy();
        content.Game.WaitForThreads(() => copy.IsCompleted);

        Assert.Null(copy.FinishedResult());
        Assert.Equal(roots - 1, content.Game.Engine.Scenes.AllRoots().Count);
    }

    [Fact]
    public void ASceneOutOfABundle_KeepsItsBundleUntilItIsUnloaded()
    {
        content.Install(1);
        // With no room in the cache, a bundle stays in use only while something holds it, so InUse
        // shows the scenes' own hold.
        content.Manager.LRUBundleCache.ChangeCapacity(0);

        for (var i = 0; i < 2; i++)
        {
            load("home", LoadMode.Additive);
            Assert.Equal("Row", current.Roots[0].Name);
        }

        content.Game.Engine.Scenes.Unload(current);
        content.Game.RunFrames(2);
        // The second copy of the scene still needs the bundle after the first is unloaded.
        Assert.Equal(["ui_1"], content.InUse);

        content.Game.Engine.Scenes.Unload(current);
        content.Game.RunFrames(2);
        Assert.Empty(content.InUse);
    }

    [Fact]
    public void AScene_CanBeHeldBack_AndGivenUp()
    {
        content.Install(1);
        content.Manager.LRUBundleCache.ChangeCapacity(0);
        SceneLoad? held = null;
        hold();
        // A held scene becomes ready but does not appear: Scene stays null through the frames that
        // follow, until the load is cancelled and the bundle let go.
        content.Game.WaitForThreads(() => held is { IsReady: true });
        content.Game.RunFrames(3);
        Assert.Null(held!.Scene);

        held.Cancel();
        content.Game.RunFrames(3);
        Assert.Empty(content.InUse);

        // Runs on its own as the game's frames pass, so that Hold is called as soon as the load is
        // handed over, while the test goes on driving the game.
        async void hold()
        {
            held = await Loader.LoadSceneAsync("Home", LoadMode.Additive);
            held!.Hold();
        }
    }

    [Fact]
    public void AShippedScene_NeedsNoBundle()
    {
        Directory.CreateDirectory(Path.Combine(content.Game.Host.ContentFolder, "scenes"));
        content.Game.Write("scenes/Login", "<Scene/>");
        content.Install(1);

        load("Login", LoadMode.Additive);

        Assert.Equal("Login", current.Name);
        // Nothing was asked of the host, so the shipped scene was found without a download
        // although a bundle is installed.
        Assert.Empty(content.Host.Asked);
    }

    [Fact]
    public void AnInstantiator_HasOneCopy_UntilItIsToldToLetItGo()
    {
        content.Install(1);
        content.Game.Write("Place", "<Template><BundledPrefabInstantiator assetPath='Row'/></Template>");
        var place = content.Game.Engine.Resources.Load<BundledPrefabInstantiator>("Place")!.Copy();

        place.Event_Instantiate();
        // The second call comes while the first copy is still on its way and must not lead to two.
        place.Event_Instantiate();
        content.Game.WaitForThreads(() => place.Instantiated);
        Assert.Equal(1, place.Transform.ChildCount);

        place.DestroyInstance();
        // Starting anew and destroying right after must also leave nothing, even some frames
        // later.
        place.Event_Instantiate();
        place.DestroyInstance();
        content.Game.RunFrames(3);
        Assert.Equal((false, 0), (place.Instantiated, place.Transform.ChildCount));
    }

    /// <summary>
    /// The scene that was added last, so it is the loaded one just after an additive load.
    /// </summary>
    private Scene current => content.Game.Engine.Scenes.All[^1];

    private void load(string scene, LoadMode mode)
    {
        var load = Loader.LoadSceneAsync(scene, mode);
        // The task ends with a SceneLoad that may still be working, so both are awaited. The order
        // of the two conditions keeps FinishedResult from being asked too early.
        content.Game.WaitForThreads(() => load.IsCompleted && load.FinishedResult()!.IsDone);
    }

    private static string child(SceneObject? template) => template!.Transform.GetChild(0).Name;
}
