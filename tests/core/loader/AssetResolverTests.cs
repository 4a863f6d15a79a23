using vrk.core.loader;
using vrk.engine.content;
using vrk.testing;

namespace vrk.core.tests.loader;

public sealed class AssetResolverTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void HighestPriorityThatKnowsAName_IsAskedForIt()
    {
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "known.xml"), "<Coin/>");
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "other.xml"), "<Coin/>");
        Assert.Null(AssetResolver.Resolve<Coin>("known", null));

        AssetResolver.Register(new ResourceResolver());
        AssetResolver.Register(new Known());
        Assert.Throws<InvalidOperationException>(() => AssetResolver.Register(new ResourceResolver()));

        Assert.Equal(("from Known", "other"), (AssetResolver.Resolve<Coin>("known", null)!.Name, AssetResolver.Resolve<Coin>("other", null)!.Name));
    }

    [Fact]
    public void Copy_TakesItsPlaceInTheParent()
    {
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "Mark.xml"), "<Template at='7 0' size='5 5'/>");
        AssetResolver.Register(new ResourceResolver());
        var parent = SceneObject.WithRect("Parent").Transform;
        ((RectTransform)parent).SizeDelta = new Vector2(300, 200);

        var zero = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: true)!;
        var plain = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: false)!;

        Assert.Equal((Vector3.Zero, new Vector2(300, 200)), (zero.LocalPosition, zero.SizeDelta));
        Assert.Equal(new Vector2(5, 5), plain.SizeDelta);
        Assert.Null(AssetResolver.ResolveAndInstantiate<Transform>("Gone", parent, worldSpace: false, zero: true));
    }

    public sealed class Coin : Asset;

    private sealed class Known : ResourceResolver
    {
        public override int Priority => 1;

        public override bool CanResolve(string asset) => asset == "known";

        public override T? Resolve<T>(string asset, Component? context)
            where T : class => new Coin { Name = "from Known" } as T;
    }
}
