/*
 * Checks the static Loader, which passes each request to the sources of a strategy in their order,
 * and the Loader component that holds the strategies. Tests either build a component with make,
 * author one as a "Services" template, or leave it out and get a default one. Sources made here
 * note each request in the shared list, so a test can see who was asked and in which order.
 * Configuration faults are checked through the log when they arise as a component starts, and
 * through the exception when an AssetLoader is called directly.
 */
using vrk.core.loader;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.loader;

public sealed class LoaderTests : IDisposable
{
    private const string usedWithout =
        "Warning: Loader was used without a Loader component instance in the scene. Creating a default one for you.";

    private readonly HeadlessGame game = new();
    private readonly List<string> asked = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task FirstSourceThatHasTheAsset_GivesIt()
    {
        var thing = new Thing();
        var destroyed = new Thing();
        // The reference remains but the asset is unloaded, so a source that returns it must count
        // as having found nothing.
        Engine.Current.Resources.Unload(destroyed);
        make(
            new AssetLoader { loadSource = new Source("destroyed", asked, destroyed) },
            new AssetLoader { mode = LoaderMode.Asynchronous, loadSource = new Source("later", asked, thing) },
            new AssetLoader { loadSource = new Source("now", asked, thing) },
            new AssetLoader { loadSource = new Source("last", asked, thing) });

        Assert.Same(thing, Loader.Load<Thing>("a"));
        // A synchronous load passes over the asynchronous "later", and "last" is not asked because
        // "now" had the asset.
        Assert.Equal(["destroyed a", "now a"], asked);

        asked.Clear();
        Assert.Same(thing, await Loader.LoadAsync<Thing>("b"));
        // LoadAsync also asks synchronous sources and keeps to the order, so "destroyed" comes
        // before "later".
        Assert.Equal(["destroyed b", "later b"], asked);

        asked.Clear();
        Assert.Same(thing, await Loader.LoadAsync<Thing>("c", forceAsync: true));
        // With forceAsync the synchronous sources are left out, even those that come first.
        Assert.Equal(["later c"], asked);
    }

    [Fact]
    public void WithoutALoader_ContentOfTheGameIsFound()
    {
        game.Write("ui/Row", "<Template at='7 0'/>");

        var row = Loader.Load<SceneObject>("ui/Row")!;
        var copy = Loader.LoadAndInstantiate<Transform>("ui/Row", new SceneObject("Parent").Transform)!;
        var later = Loader.LoadAsync<SceneObject>("ui/Row", forceAsync: true);
        // The forced load is not finished when the call returns, so the test waits for it before
        // it takes the result.
        game.WaitForThreads(() => later.IsCompleted);

        // Both ways of loading give the same object, whereas LoadAndInstantiate makes a copy under
        // the parent, at the position of the template.
        Assert.Same(row, later.FinishedResult());
        Assert.Equal(("Parent", row.Transform.LocalPosition), (copy.Parent!.Name, copy.LocalPosition));
        Assert.Null(Loader.Load<SceneObject>("ui/Gone"));
        // Four requests were made, but the default loader is created and announced once.
        Assert.Equal([usedWithout, "Info: No default load strategy set; setting the default to load from Resources."], game.Log);
    }

    [Fact]
    public void ACopy_IsNotMadeForAPlaceThatIsGone()
    {
        game.Write("ui/Row", "<Template/>");
        var place = new SceneObject("Place");

        var copy = Loader.LoadAndInstantiateAsync<Transform>("ui/Row", place.Transform, forceAsync: true);
        // The parent is destroyed while the load is under way. The result is null, and no copy is
        // left without a place.
        place.DestroyNow();
        game.WaitForThreads(() => copy.IsCompleted);

        Assert.Null(copy.FinishedResult());
    }

    [Fact]
    public void Strategies_AreAuthored_AndTheDefaultCanBeChanged()
    {
        game.ExpectsErrors = true;
        game.Write(
            "Services",
            """
            <Template>
              <Loader>
                <LoaderStrategies>
                  <SerializedLoaderStrategy lookupName="Empty" isDefault="true"><Strategy/></SerializedLoaderStrategy>
                  <SerializedLoaderStrategy lookupName="Content">
                    <Strategy>
                      <OrderedAssetLoaders><AssetLoader><LoadSource class="ResourcesLoadSource"/></AssetLoader></OrderedAssetLoaders>
                      <SceneLoadSource class="BuildSettingsSceneLoadSource"/>
                    </Strategy>
                  </SerializedLoaderStrategy>
                </LoaderStrategies>
              </Loader>
            </Template>
            """);
        game.Write("scenes/Home", "<Scene/>");
        // Copying the template puts the Loader into the scene and makes its strategies available.
        game.Engine.Resources.Load<SceneObject>("Services")!.Copy();

        // The default strategy "Empty" has no sources, so nothing is found although the asset
        // exists. That is no fault and logs nothing.
        Assert.Null(Loader.Load<SceneObject>("Services"));
        Assert.NotNull(Loader.LoadWith<SceneObject>("Services", "Content"));
        Assert.Null(Loader.LoadWith<SceneObject>("Services", "Gone"));
        // An unknown name is logged and leaves the default as it was; the next call then changes
        // it.
        Loader.SetDefaultLoaderStrategy("Gone");
        Loader.SetDefaultLoaderStrategy("Content");
        Assert.NotNull(Loader.Load<SceneObject>("Services"));
        Loader.LoadScene("Home", LoadMode.Additive);
        // The scene appears in the list after the next frame, as the last one because it was added
        // to those already there.
        game.RunFrame();

        Assert.Equal("Home", game.Engine.Scenes.All[^1].Name);
        Assert.Equal(
            [
                "Error: Couldn't find a loader strategy named Gone when trying to load Services.",
                "Error: No loader strategy named Gone found to set as default.",
                "Warning: Setting default loader strategy to Content",
            ],
            game.Log);
    }

    /// <summary>
    /// The text goes into the markup right behind lookupName=, so a row can add isDefault as well.
    /// The third row breaks two rules, a repeated name and a second default, and the name is what
    /// gets reported.
    /// </summary>
    [Theory]
    [InlineData("''", "Cannot have a null or empty lookup name for a loader strategy.")]
    [InlineData("'Default'", "Cannot use the default load strategy name Default as a lookup name.")]
    [InlineData("'a' isDefault='true'", "Cannot have multiple loader strategies named a.")]
    [InlineData("'b' isDefault='true'", "Cannot have multiple loader strategies defined as the default.")]
    public void ContradictingStrategies_AreNamed(string second, string fault)
    {
        game.ExpectsErrors = true;
        game.Write(
            "Services",
            $"""
            <Template><Loader><LoaderStrategies>
              <SerializedLoaderStrategy lookupName="a" isDefault="true"><Strategy/></SerializedLoaderStrategy>
              <SerializedLoaderStrategy lookupName={second}><Strategy/></SerializedLoaderStrategy>
            </LoaderStrategies></Loader></Template>
            """);

        game.Engine.Resources.Load<SceneObject>("Services")!.Copy();

        // The exception arises while the copied Loader starts. It ends up in the log and does not
        // come out of Copy.
        Assert.Equal(["Exception: InvalidOperationException: " + fault], game.Log);
    }

    [Fact]
    public void LoaderDiesWithItsScene()
    {
        var first = make();
        game.ExpectsErrors = true;
        new SceneObject("Second").AddComponent<Loader>();
        Assert.Equal("Exception: InvalidOperationException: Cannot have multiple Loader instances.", game.Log[^1]);
        // The second Loader is refused and the first one stays in charge.
        Assert.Same(first, Loader.Instance);

        first.Object.DestroyNow();

        // The refused Loader does not move up when the first one is gone. The next load therefore
        // creates a default one, with the warning that goes with it.
        Assert.Null(Loader.Instance);
        Assert.Null(Loader.Load<Thing>("a"));
        Assert.Contains(usedWithout, game.Log);
    }

    [Fact]
    public async Task MisconfiguredLoader_SaysWhatIsWrong()
    {
        // Each step below removes the fault named before it and so meets the next one: no source,
        // a source for the Editor only, the wrong mode, and at last a source that cannot load
        // asynchronously.
        var loader = new AssetLoader();

        Assert.Equal("Trying to perform a load operation with no loader assigned.", fault(() => loader.Load<Thing>("a", null)));
        loader.loadSource = new AssetDatabaseLoadSource();
        Assert.Equal("Loading assets from the asset database is not supported outside of the Editor.", fault(() => loader.Load<Thing>("a", null)));
        Assert.Equal(
            "Asset loader is in the incorrect mode (Synchronous) for the operation.",
            (await Assert.ThrowsAsync<InvalidOperationException>(() => loader.LoadAsync<Thing>("a", null))).Message);
        loader.mode = LoaderMode.Asynchronous;
        Assert.Equal(
            "Asset loader source (AssetDatabaseLoadSource) is invalid for the operation.",
            (await Assert.ThrowsAsync<InvalidOperationException>(() => loader.LoadAsync<Thing>("a", null))).Message);
    }

    [Fact]
    public void Sprites_LieUnderOneName_AsAFolder()
    {
        // "flagship" begins like the folder "flags" without lying in it, and "flag" is both a
        // picture and a folder.
        foreach (var name in new[] { "flags/b", "flags/a", "flags/flags", "flagship", "flag", "flag/small" })
        {
            var path = Path.Combine(game.Host.ContentFolder, name + ".pic");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
        }

        // The files are empty, so this gives every .pic a picture without reading it; only the
        // names matter here.
        game.Engine.Resources.AddKind(static _ => Picture.Empty(1, 1), ".pic");

        // "flags" alone is no file and gives the first name in its folder, "flags/a", although
        // "flags/b" was written earlier. "flag" gives its own file and not the one in its folder.
        // A crop that is not there gives nothing.
        Assert.Equal(
            ["flags/a", "flags/b", "flags/flags", "", "flag", "flag/small"],
            [sprite("flags"), sprite("flags", "b"), sprite("flags", "flags"), sprite("flags", "c"), sprite("flag"), sprite("flag", "small")]);
    }

    [Fact]
    public void NamesCanBeLookedUpInAList()
    {
        var folder = game.Host.ContentFolder + "/content/Editor/localManifests";
        Directory.CreateDirectory(folder);
        File.WriteAllText(folder + "/en_US.manifest", """{"coin": "ui/icons/coin"}""");
        var formatter = new AssetNameFormatterBundleSource();

        // The list has "coin" and is asked for "Coin", so case does not matter. A name that is not
        // listed gives null.
        Assert.Equal("ui/icons/coin", formatter.Format("Coin", typeof(Picture)));
        Assert.Null(formatter.Format("gem", typeof(Picture)));
    }

    /// <summary>
    /// Assert.Throws accepts exactly this type and no subclass, so the message comes from the
    /// expected kind of exception.
    /// </summary>
    private static string fault(Action load) => Assert.Throws<InvalidOperationException>(load).Message;

    /// <summary>
    /// An empty text stands for a sprite that was not found, so that found and missing ones can be
    /// compared in one list.
    /// </summary>
    private static string sprite(string asset, string? crop = null) => Loader.LoadSprite(asset, crop) is var found && found.Exists() ? found.Name : "";

    /// <summary>
    /// Builds the Loader on an inactive object and activates it last, so that it starts with its
    /// strategy in place. The order of the arguments is the order in which the sources are asked.
    /// </summary>
    private static Loader make(params AssetLoader[] loaders)
    {
        var services = new SceneObject("Services");
        services.SetActive(false);
        var loader = services.AddComponent<Loader>();
        var strategy = new LoaderStrategy { orderedAssetLoaders = [.. loaders] };
        loader.loaderStrategies = [new Loader.SerializedLoaderStrategy { lookupName = "Test", isDefault = true, strategy = strategy }];
        services.SetActive(true);
        return loader;
    }

    public sealed class Thing : Asset;

    /// <summary>
    /// It can load both ways, so the mode of its AssetLoader alone decides for which requests it is
    /// asked. The members that throw would expose a request that took another path than the test
    /// intends.
    /// </summary>
    private sealed class Source(string name, List<string> asked, object thing) : Asset, ISyncLoadAssetSource, IAsyncLoadAssetSource
    {
        public T? LoadSync<T>(string asset, object? context)
            where T : class
        {
            // The request is noted before the answer, so a source whose asset turns out to be
            // unusable is in the list too.
            asked.Add($"{name} {asset}");
            return (T)thing;
        }

        public T? LoadAndInstantiateSync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
            where T : class => throw new NotSupportedException();

        public Picture? LoadSprite(string asset, string? crop, object? context) => throw new NotSupportedException();

        /// <summary>
        /// The task is already finished and goes through LoadSync, so asynchronous requests are
        /// noted in the same list and need no frame to complete.
        /// </summary>
        public Task<T?> LoadAsync<T>(string asset, object? context)
            where T : class => Task.FromResult(LoadSync<T>(asset, context));

        public Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
            where T : class => throw new NotSupportedException();

        public Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context) => throw new NotSupportedException();
    }
}
