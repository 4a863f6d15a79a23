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

        var zero = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: true)!;
        var plain = AssetResolver.ResolveAndInstantiate<RectTransform>("Mark", parent, worldSpace: false, zero: false)!;

        Assert.Equal((Vector3.Zero, new Vector2(300, 200)), (zero.LocalPosition, zero.SizeDelta));
        Assert.Equal(new Vector2(5, 5), plain.SizeDelta);
        Assert.Null(AssetResolver.ResolveAndInstantiate<Transform>("Gone", parent, worldSpace: false, zero: true));
    }
}
