/*
 * Checks layouts as components on scene objects: what they read from markup, which bounds they
 * need beside them, and where they put items, slots and anchored boxes. Most steps set items or
 * children and read places at once; a frame is run where the components act by themselves.
 */
using vrk.core.ui.layout;
using vrk.core.ui.space;
using vrk.testing;

namespace vrk.core.tests.ui.layout;

public sealed class LayoutAreaTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AreaFromContent_TakesItsSettings_AndTellsWhatRoomItTakes()
    {
        game.Write(
            "row",
            """<Template><LayoutBounds/><PileArea direction="positive fixed fixed" alignment="negative center center" maxGap="1 0 0" maxSize="9 1 0"/></Template>""");
        var area = game.Engine.Resources.Load<PileArea>("row")!.Copy();
        area.SetItems([null, new SceneObject("box").AddComponent<SimpleBounds>()]);

        // The room of 9 begins at -4.5, where the null item lies without any width. After the gap
        // of 1 comes half the box: -4.5 + 1 + 0.5 = -3. Together they take 0 + 1 + 1 = 2.
        Assert.Equal([new Vector3(-4.5f, 0, 0), new Vector3(-3, 0, 0)], area.Transforms.Select(static place => place.position));
        Assert.Equal(new Vector3(2, 1, 0), area.Bounds.Size);
    }

    [Fact]
    public void AreaWithOtherBounds_GetsItsOwn()
    {
        var old = game.Add<SimpleBounds>("area");
        var area = old.Object.AddComponent<TileArea>();
        game.RunFrame();

        Assert.False(old.Exists());
        Assert.Same(area.Bounds, area.GetComponent<LayoutBounds>());
        Assert.Equal(["Warning: TileArea:area is incompatible with SimpleBounds. Replace with LayoutBounds."], game.Log);
    }

    [Fact]
    public void Selection_StaysWithinTheCarousel()
    {
        var carousel = game.Add<LayoutBounds>().Object.AddComponent<ContextAndDepthArcLayoutArea>();
        carousel.Gap = 2;
        // Five empty bounds are enough, as only their number and the gap matter here. Valid
        // indices are 0 to 4, and others are moved to the nearer end.
        carousel.SetItems(new Bounds[5]);

        carousel.SelectedIndex = 7;
        Assert.Equal(4, carousel.SelectedIndex);
        carousel.SelectedIndex = -3;
        Assert.Equal(0, carousel.SelectedIndex);
        carousel.SelectedIndex = 2;
        // The selected item lies at 0 and the others at (index - 2) * 2.
        Assert.Equal([-4, -2, 0, 2, 4], carousel.Transforms.Select(static place => place.position.X));
    }

    [Fact]
    public void Slots_PairUpWithItems()
    {
        var area = game.Add<LayoutBounds>().Object.AddComponent<FixedItemLayout>();
        var slot = new SceneObject("slot", area.Transform).Transform;
        slot.LocalPosition = Vector3.UnitX;
        area.Slots = [null, slot];
        area.SetItems(new Bounds[3]);

        // A null slot counts as the origin, and the third item, for which there is no slot, shares
        // the last one.
        Assert.Equal([Vector3.Zero, Vector3.UnitX, Vector3.UnitX], area.Transforms.Select(static place => place.position));
    }

    /// <summary>A row of two boxes, of which the second is moved, and something small at its end.</summary>
    [Fact]
    public void BoxAroundChildren_GrowsWithThem_AndHoldsWhatIsAnchoredToIt()
    {
        var row = game.Add<VersionedParentTransform>().Object.AddComponent<EncapsulatedBounds>();
        // Read while still empty, so that the value below shows that children added later are
        // noticed.
        Assert.Equal(default, row.Bounds);
        addBox(0);
        addBox(3);
        Assert.Equal(Bounds.FromMinMax(new Vector3(-0.5f), new Vector3(3.5f, 0.5f, 0.5f)), row.Bounds);

        var anchor = game.Add<BoundsAnchor>();
        (anchor.ObjectToAnchor, anchor.AnchorDirection) = (row, new Direction3(Direction.Positive, Direction.Fixed, Direction.Negative));
        anchor.Transform.Position = new Vector3(10, 0, 0);
        game.RunFrame();
        // The box lies on the positive side of the anchor in x, so its lower face meets it: 10.5 -
        // 0.5 = 10. In z it is the upper face: -0.5 + 0.5 = 0. In y the box stays centred.
        Assert.Equal(new Vector3(10.5f, 0, -0.5f), row.Transform.Position);

        void addBox(float x)
        {
            var box = new SceneObject("box", row.Transform).AddComponent<SimpleBounds>();
            box.Transform.LocalPosition = new Vector3(x, 0, 0);
        }
    }
}
