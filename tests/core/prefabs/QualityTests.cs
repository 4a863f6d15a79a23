/*
 * Tests three components that react to the quality level: one swaps the template it shows, one
 * switches a piece on and off, and one destroys its object. The first two follow later changes of
 * the level, so their tests set a level, run a frame and then look. The third decides by the level
 * at which it was built.
 */
using vrk.core.prefabs;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.prefabs;

public sealed class QualityTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public QualityTests()
    {
        // Four levels give the indexes 0 to 3, so the tests can also choose one above the highest
        // override.
        game.Engine.Drawing.QualityLevels = ["Low", "Medium", "High", "High"];
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Template_FollowsTheQuality()
    {
        game.Write("Plain", "<Template/>");
        game.Write("Rich", "<Template/>");
        var place = game.Build<QualityPrefabInstantiator>(
            "<QualityPrefabInstantiator defaultPrefab='Plain'><Overrides><Override quality='1'/><Override quality='2' prefab='Rich'/></Overrides></QualityPrefabInstantiator><Object name='Old'/>");

        // Level 0 lies below both overrides and gets the default, which replaces the child Old.
        // The override for 1 names no prefab and leaves the place empty. Level 3 has no override
        // and takes that of 2, the nearest below.
        Assert.Equal("Plain", childrenAt(place, 0));
        Assert.Equal("", childrenAt(place, 1));
        Assert.Equal("Rich", childrenAt(place, 3));
        Assert.Equal("Plain", childrenAt(place, 0));
    }

    [Fact]
    public void Piece_IsSwitchedAtItsLevels()
    {
        var piece = game.Build<Panel>(
            "<Panel/><QualityRenderDisabler><QualityToDisable><ActiveQuality quality='0'/><ActiveQuality quality='2' active='true'/></QualityToDisable></QualityRenderDisabler>");

        // The calls run from left to right, and their order matters: level 1 has no entry, so the
        // piece keeps its last state. It is off when coming from 0 and on when coming from 2.
        Assert.Equal([false, false, true, true], [enabledAt(0), enabledAt(1), enabledAt(2), enabledAt(1)]);

        bool enabledAt(int level)
        {
            game.Engine.Drawing.QualityLevel = level;
            game.RunFrame();
            return piece.Enabled;
        }
    }

    [Fact]
    public void Object_GoesAtItsLevels()
    {
        game.Engine.Drawing.QualityLevel = 1;
        const string parts = "<DestroyForQualityLevel destroyOnLevels='Low, Medium'/>";
        var gone = game.Build<DestroyForQualityLevel>(parts);
        var kept = gone.Copy();
        // The level rises before any frame is run here, yet gone still disappears, as it was built
        // at Medium. The one built from the same parts at index 2, High, stays.
        game.Engine.Drawing.QualityLevel = 2;
        kept = game.Build<DestroyForQualityLevel>(parts);
        game.RunFrame();

        Assert.Equal((false, true), (gone.Exists(), kept.Exists()));
    }

    private string childrenAt(Component place, int level)
    {
        // The frame after the change lets the component react. Without children the joined text is
        // empty.
        game.Engine.Drawing.QualityLevel = level;
        game.RunFrame();
        return string.Join(", ", place.Transform.Children.ToArray().Select(static child => child.Name));
    }
}
