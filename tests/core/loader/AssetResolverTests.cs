/*
 * Checks how AssetResolver finds a template and places its copy under a parent, and how a
 * registered resolver can take over for certain names. The templates are written into the content
 * of a HeadlessGame, with sizes that tell which template was copied and whether its layout was
 * changed.
 */
using vrk.core.loader;
using vrk.testing;

namespace vrk.core.tests.loader;

public sealed class AssetResolverTests
{
    [Fact]
    public void Copy_TakesItsPlaceInTheParent()
    {
        using var game = new HeadlessGame();
        game.Write("Mark", "<Template at='7 0' size='5 5'/>");
        var parent = SceneObject.WithRect("Parent").Transform;
        ((RectTransform)parent).SizeDelta = new Vector2(300, 200);

        // With zero set, the copy gives up the position 7 0 and the size 5 5 of its template and
        // fills the parent's 300×200. Without it, the size stays 5 5.
        var zero = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: true)!;
        var plain = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: false)!;

        Assert.Equal((Vector3.Zero, new Vector2(300, 200)), (zero.LocalPosition, zero.SizeDelta));
        Assert.Equal(new Vector2(5, 5), plain.SizeDelta);
        Assert.Null(AssetResolver.ResolveAndInstantiate<Transform>("Gone", parent, worldSpace: false, zero: true));
    }

    [Fact]
    public void WhoeverKnowsAnAssetBetter_AlsoCopiesIt()
    {
        using var game = new HeadlessGame();
        game.Write("Mark", "<Template size='5 5'/>");
        game.Write("winter/Mark", "<Template size='9 9'/>");
        AssetResolver.Register(new Winter());
        var parent = SceneObject.WithRect("Parent").Transform;

        // A size of 9 9 shows that the copy came through Winter; the plain template of that name
        // has 5 5.
        Assert.Equal(new Vector2(9, 9), AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: false)!.SizeDelta);
    }

    private sealed class Winter : IResolveAssets
    {
        /// <summary>
        /// Winter asks its own ResourceResolver for the changed name, so the request does not go
        /// back through AssetResolver.
        /// </summary>
        private readonly ResourceResolver plain = new();

        public int Priority => 1;

        public bool CanResolve(string asset) => asset == "Mark";

        public T? Resolve<T>(string asset, Component? context)
            where T : class => plain.Resolve<T>("winter/" + asset, context);

        public T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace)
            where T : class => plain.ResolveAndInstantiate<T>("winter/" + asset, transform, worldSpace);
    }
}
