/*
 * Checks that an AssetBundleTexture shows the picture asked for last, even when answers arrive
 * late, out of order or not at all. The constructor sets up a Loader whose only source is Slow,
 * which holds each request open until the test calls Answer. A test therefore asks through
 * LoadAsset first, and decides afterwards in which order the answers come.
 */
using vrk.core.loader;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.loader;

public sealed class AssetBundleImageTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Slow source = new();

    public AssetBundleImageTests()
    {
        var services = new SceneObject("Services");
        // The object stays inactive until the strategies are set, so that the Loader has them when
        // it starts.
        services.SetActive(false);
        var strategy = new LoaderStrategy { orderedAssetLoaders = [new AssetLoader { mode = LoaderMode.Asynchronous, loadSource = source }] };
        services.AddComponent<Loader>().loaderStrategies = [new Loader.SerializedLoaderStrategy { lookupName = "Test", isDefault = true, strategy = strategy }];
        services.SetActive(true);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Whatever comes in which order, and what is missing.</summary>
    [Fact]
    public void TheLastPictureThatWasAskedFor_Shows()
    {
        var image = game.Add<Image>();
        var loader = image.Object.AddComponent<AssetBundleTexture>();
        var told = new List<Picture>();
        loader.OnTextureUpdated.AddListener(told.Add);
        loader.LoadAsset("first");
        loader.LoadAsset("second");

        var (first, second) = (Picture.Empty(1, 1), Picture.Empty(1, 1));
        source.Answer("second", second);
        // The answer to the older request comes last and must change nothing: the second picture
        // stays, and the listener was told once.
        source.Answer("first", first);
        Assert.Same(second, image.Picture);
        Assert.Same(second, Assert.Single(told));

        loader.LoadAsset("missing");
        source.Answer("missing", null);
        // A missing asset leaves the picture that was there.
        Assert.Same(second, image.Picture);

        loader.LoadAsset("late");
        // The component is gone before its answer arrives. The listener must not hear of it, so
        // its count stays at one.
        loader.Object.DestroyNow();
        source.Answer("late", first);
        Assert.Single(told);
    }

    /// <summary>Answers when the test says so.</summary>
    private sealed class Slow : Asset, IAsyncLoadAssetSource
    {
        private readonly Dictionary<string, TaskCompletionSource<object?>> waiting = [];

        public void Answer(string asset, object? found)
        {
            // The asset must have been asked for before, or there is no entry under its name. The
            // frames that follow let the code awaiting the result go on before Answer returns.
            waiting[asset].SetResult(found);
            Engine.Current.RunFrame(0);
            Engine.Current.RunFrame(0);
        }

        /// <summary>
        /// The entry is made before the await, so it can be answered as soon as this call has
        /// returned its task.
        /// </summary>
        public async Task<T?> LoadAsync<T>(string asset, object? context)
            where T : class => (T?)await (waiting[asset] = new TaskCompletionSource<object?>()).Task;

        public Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
            where T : class => throw new NotSupportedException();

        public Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context) => LoadAsync<Picture>(asset, context);
    }
}
