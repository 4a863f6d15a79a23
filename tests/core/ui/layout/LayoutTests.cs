/*
 * Checks the layouts by numbers alone, without a game: items go in as bounds, and places and the
 * room taken come out. The places are rounded and joined to a text, so that a row of a theory can
 * state them as one string. The last test counts calculations and allocated bytes to show that a
 * layout works again only when its items differ. Small helpers at the end make the boxes and the
 * texts.
 */
using vrk.core.ui.layout;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.tests.ui.layout;

public sealed class LayoutTests
{
    /// <summary>Five boxes of width 0.2 in a pile that is 1 wide, but for what the row says.</summary>
    [Theory]
    [InlineData("at its place", 1, 0.2f, Align.Center, "0", 0.2f)]
    [InlineData("as far apart as they may", 2, 0.2f, Align.Center, "-0.15 0.15", 0.5f)]
    [InlineData("from the other end", 2, 0.2f, Align.Positive, "0.1 0.4", 0.5f)]
    [InlineData("squeezed", 3, 0.4f, Align.Center, "-0.3 0 0.3", 1)]
    [InlineData("too large to lie side by side", 2, 1.2f, Align.Center, "0 0", 1)]
    [InlineData("the later of two middle ones in the middle", 4, 0.1f, Align.CenterAsymmetric, "-0.4 -0.2 0 0.2", 0.7f)]
    public void Pile_TakesNoMoreRoomThanThereIs(string name, int count, float width, Align side, string places, float filled)
    {
        // The gap shrinks when the room is short. Two boxes of 0.2 with a gap of 0.1 take 0.5 and
        // lie at -0.15 and 0.15. Three of 0.4 need 1.2 where there is 1, so the gap becomes (1 -
        // 1.2) / 2 = -0.1 and they overlap, 0.3 apart.
        var pile = new PileLayout
        {
            LayoutDirection = new Direction3(Direction.Positive, Direction.Fixed, Direction.Fixed),
            Alignment = new Align3(side, Align.Center, Align.Center),
            MaxGap = new Vector3(0.1f),
            MaxSize = Vector3.One,
        };
        pile.SetItems(boxes(count, width, 0.5f));

        Assert.Equal(places, listed(pile, static place => round(place.X)));
        // The name is compared with itself only so that a failure says which case it was.
        Assert.Equal((filled, name), (round(pile.GetEncapsulatingBounds().Size.X), name));
    }

    [Fact]
    public void ItemsOnOneSpot_TakeTheRoomOfTheLargest()
    {
        var spot = new IdentityLayout();
        spot.SetItems([box(1, 2), box(3, 1)]);
        Assert.All(spot.Transforms, static place => Assert.Equal(LocalTransform.IdentityTransform, place));
        // Each direction takes its own largest: the width 3 of the second box, the height 2 of the
        // first.
        Assert.Equal((2, new Vector3(3, 2, 0)), (spot.Transforms.Count, spot.GetEncapsulatingBounds().Size));
    }

    [Fact]
    public void Pile_RunsTheOtherWay_AndEndsFlushWhereItIsNotStacked()
    {
        var pile = new PileLayout
        {
            LayoutDirection = new Direction3(Direction.Negative, Direction.Fixed, Direction.Fixed),
            Alignment = new Align3(Align.Negative, Align.Positive, Align.Center),
            MaxSize = new Vector3(4, 4, 0),
        };
        pile.SetItems([box(1, 1), box(1, 2)]);

        // The pile fills -2 to 0 and its first box is the rightmost. In y each box ends at the
        // upper edge, 2: 2 - 0.5 = 1.5 and 2 - 1 = 1.
        Assert.Equal("-0.5 1.5, -1.5 1", string.Join(", ", pile.Transforms.Select(place => $"{place.position.X} {place.position.Y}")));
        Assert.Equal(new Vector3(-1, 1, 0), pile.GetEncapsulatingBounds().Center);
    }

    /// <summary>Cells of 0.3 × 0.2 with gaps of 0.01, as rows that run from the upper left.</summary>
    [Theory]
    [InlineData("three in a row", 1, 0, "", "-0.35 -0.04 0.27, -0.35 -0.04 0.27, -0.35")]
    [InlineData("a row too many", 1, 0.5f, "", "-0.35 -0.04 0.27, -0.35 -0.04 0.27, 0")]
    [InlineData("an exact fit", 0.92f, 0, "", "-0.31 0 0.31, -0.31 0 0.31, -0.31")]
    [InlineData("wider than the room", 0.2f, 0, "", "0.05, 0.05, 0.05, 0.05, 0.05, 0.05, 0.05")]
    [InlineData("borders that leave room for two", 1, 0, "0.1", "-0.25 0.06, -0.25 0.06, -0.25 0.06, -0.25")]
    [InlineData("borders that leave none", 1, 0, "0.6", "0 0 0 0 0 0 0")]
    [InlineData("as many as there are", 0, 0, "", "-0.93 -0.62 -0.31 0 0.31 0.62 0.93")]
    public void Tiles_FillRows(string name, float width, float height, string border, string rows)
    {
        // Tiles are 0.31 apart. In a width of 1 the first lies at -0.5 + 0.15 = -0.35, and three
        // take 0.92. Borders of 0.1 leave 0.8, enough for two. A width of 0 sets no limit, and a
        // tile whose row does not fit the height gets x 0.
        var tiles = new TileLayout { Gap = new Vector2(0.01f), MaxSize = new Vector2(width, height) };
        tiles.Border = border.Length == 0 ? default : Edges.Parse(border, null);
        tiles.SetItems(boxes(7, 0.3f, 0.2f));
        var last = tiles.Transforms[0].position.Y;
        var found = "";

        foreach (var place in tiles.Transforms)
        {
            // A space joins tiles of one row, a comma begins the next. The y values are compared
            // exactly, so a row must share the very same one.
            found += (found.Length == 0 ? "" : place.position.Y == last ? " " : ", ") + round(place.position.X);
            last = place.position.Y;
        }

        Assert.Equal((rows, name), (found, name));
    }

    [Fact]
    public void TilesWithoutItems_LieAtTheirEdge()
    {
        // No size at all, but placed at the left edge of the width of 1 instead of its middle.
        Assert.Equal(Bounds.FromSize(new Vector3(-0.5f, 0, 0), Vector3.Zero), new TileLayout { MaxSize = Vector2.UnitX }.GetEncapsulatingBounds());
    }

    [Theory]
    [InlineData(Direction.Positive, Align.Center, "-1 0.75")]
    [InlineData(Direction.Negative, Align.Center, "1 -0.75")]
    [InlineData(Direction.Positive, Align.Positive, "0.5 2.25")]
    [InlineData(Direction.Fixed, Align.Center, "0 0")]
    public void Row_HasItsItemsAtTheSameDistance(Direction direction, Align side, string places)
    {
        var row = new SimpleAxisLayout { Direction = direction, Align = side, Gap = 0.5f };
        row.SetItems([box(1, 1), box(1.5f, 1)]);

        // Widths of 1 and 1.5 with a gap of 0.5 take 3, so centred they begin at -1.5: -1.5 + 0.5
        // = -1, then 0 + 0.75 = 0.75.
        Assert.Equal(places, listed(row, static place => round(place.X)));
    }

    [Theory]
    [InlineData(2, "-0.5 0.5")]
    [InlineData(3, "-1 0 1")]
    [InlineData(10, "-2.25 -1.75 -1.25 -0.75 -0.25 0.25 0.75 1.25 1.75 2.25")]
    public void Hand_IsEvenAroundItsMiddle_AndFacesOnePoint(int count, string places)
    {
        var hand = new ArcLayout { MaxWidth = 5, MinGap = 1, FocusPoint = new Vector3(0, 0, 8) };
        hand.SetItems(boxes(count, 1, 1));

        // Two or three items stand 1 apart. Ten would not fit into 5 that way and stand 5 / 10 =
        // 0.5 apart.
        Assert.Equal(places, listed(hand, static place => round(place.X)));
        Assert.All(hand.Transforms, place =>
        {
            var forward = Vector3.Transform(Vector3.UnitZ, place.rotation);
            // The dot product of two unit vectors is 1 only where they point the same way.
            Assert.Equal(1, Vector3.Dot(forward, Vector3.Normalize(hand.FocusPoint - place.position)), 0.0001);
        });
    }

    /// <summary>Whoever looks in every frame gets what was worked out before.</summary>
    [Fact]
    public void Layout_WorksOnlyAfterChanges()
    {
        var layout = new CountedLayout();
        layout.SetItems(boxes(3, 1, 1));
        layout.SetItems(boxes(2, 1, 1));
        Assert.Equal(2, layout.Transforms.Count);

        // The first time, the runtime itself allocates.
        read();
        // Times is read before the second call of read, so it covers everything up to here: two
        // lists set, one calculation. The second call is judged by its bytes, as calculating would
        // allocate.
        Assert.Equal((1, 0), (layout.Times, read()));

        long read()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            layout.SetItems(layout.Same);
            _ = layout.GetEncapsulatingBounds();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    private static Bounds box(float width, float height) => Bounds.FromSize(Vector3.Zero, new Vector3(width, height, 0));

    private static Bounds[] boxes(int count, float width, float height) => [.. Enumerable.Repeat(box(width, height), count)];

    /// <summary>
    /// Adding 0 turns a negative zero into a plain one, which would otherwise be written as "-0".
    /// </summary>
    private static float round(float number) => MathF.Round(number, 3) + 0;

    private static string listed(ILayout layout, Func<Vector3, float> part) =>
        string.Join(' ', layout.Transforms.Select(place => part(place.position)));

    private sealed class CountedLayout : OnDemandLayout
    {
        /// <summary>
        /// Made once and ahead of time, since an array made while measuring would be counted. It is
        /// another array than the one set first, but with equal boxes.
        /// </summary>
        public Bounds[] Same { get; } = boxes(2, 1, 1);

        public int Times { get; private set; }

        protected override Bounds recalculate(List<LocalTransform> places)
        {
            Times++;
            places.AddRange(Items.Select(static item => at(item.Center)));
            return default;
        }
    }
}
