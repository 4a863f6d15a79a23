/*
 * Checks that UnloadAsset destroys an asset but passes over a component, its object and null.
 */
using vrk.core.loader;
using vrk.engine.content;
using vrk.testing;

namespace vrk.core.tests.loader;

public sealed class ResourceUtilTests
{
    [Fact]
    public void UnloadAsset_LeavesSceneObjectsAlone()
    {
        using var game = new HeadlessGame();
        var asset = new Table();
        var lord = game.Add<vrk.core.time.Timelord>();

        ResourceUtil.UnloadAsset(asset);
        ResourceUtil.UnloadAsset(lord);
        ResourceUtil.UnloadAsset(lord.Object);
        // Null goes through the same call and must not throw, or the assertions below are never
        // reached.
        ResourceUtil.UnloadAsset(null);

        Assert.False(asset.Exists());
        Assert.True(lord.Exists());
    }

    private sealed class Table : Asset;
}
