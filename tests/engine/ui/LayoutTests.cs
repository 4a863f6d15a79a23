/*
 * Checks where layout components put rects and how large they make them, by building small scenes
 * in a headless game and running a frame, since that is when the layout is worked out. xUnit makes
 * a new instance for each test case, so no two cases share the game in the field, and it is
 * disposed after the case. The helpers further down build rects, rows and items, and placesIn
 * turns the outcome into one string of lefts, tops and widths that can be compared at once.
 * MeasureProbe counts how often it is asked, for the test that cares about repeated work.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class LayoutTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The row is 200 wide with 5 of padding on the left and right, which leaves 190. The items and
    /// two gaps of 10 take 30 + 50 + 20 + 20 = 120, so 70 are free, and aligning to the right moves
    /// the first from 5 to 75. Shared room gives (190 - 20) / 3 = 56.7 to each item. With sizes
    /// kept, each item's share grows by 70 / 3 = 23.3 instead, so the second starts at 5 + 30 +
    /// 23.3 + 10 = 68.3.
    /// </summary>
    public static TheoryData<string, string, Action<RowLayout>> Rows => new()
    {
        { "packed at the start", "5 0 30, 45 0 50, 105 0 20", row => { } },
        { "at the other end", "75 80 30, 115 80 50, 175 80 20", row => row.Align = Alignment.Right | Alignment.Bottom },
        { "all room shared", "5 0 56.7, 71.7 0 56.7, 138.3 0 56.7", row => row.Expand = Axes.Width },
        { "sizes kept, gaps even", "5 0 30, 68.3 0 50, 151.7 0 20", row => { row.Expand = Axes.Width; row.Control = Axes.None; } },
    };

    [Theory]
    [MemberData(nameof(Rows))]
    public void Row_SharesItsRoom(string what, string expected, Action<RowLayout> set)
    {
        var row = makeRect("row", null, new Vector2(200, 100)).Object.AddComponent<RowLayout>();
        row.Padding = new Edges(5, 0, 5, 0);
        row.Spacing = 10;

        foreach (var width in new[] { 30, 50, 20 })
        {
            makeRect("item", row.Transform, new Vector2(width, 20));
        }

        set(row);
        game.RunFrame();

        // Assert.True is used so that a failure can name the case beside the places that came out.
        Assert.True(expected == placesIn(row.Transform), $"{what}: {placesIn(row.Transform)}");
    }

    /// <summary>Screens find room for their width in a window that is higher than wide, and fill others in their height.</summary>
    [Theory]
    [InlineData(1600, 450, 3200, 900)]
    [InlineData(400, 900, 1600, 3600)]
    public void Canvas_IsAsWideAsScreensNeed(float width, float height, float canvasWidth, float canvasHeight)
    {
        // The low window is scaled by its height, 450 / 900 = 0.5, so 1600 becomes 3200. The
        // narrow one would be only 400 units wide that way, so it is scaled by 400 / 1600 = 0.25
        // and its height becomes 3600.
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 900;
        game.Host.Screen.Size = new Vector2(width, height);
        game.RunFrame();
        Assert.Equal(new Vector2(canvasWidth, canvasHeight), ((RectTransform)canvas.Transform).Size);
    }

    /// <summary>In a small window its letters are larger beside all else.</summary>
    [Fact]
    public void SignThatWasHiddenWhileTheWindowGrew_IsNoWiderThanItsWords()
    {
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 900;
        var text = SceneObject.WithRect("text", canvas.Transform).AddComponent<Text>();
        (text.FontSize, text.Wrap, text.Value) = (18, false, "Your turn");
        text.Object.AddComponent<FitContent>();
        var width = widthAt(1600);
        // Shows that the width does depend on the window. Without this the last comparison would
        // hold even if nothing were measured again.
        Assert.True(widthAt(800) > width);

        text.Object.SetActive(false);
        // The text is inactive in this frame and so misses the return to 1600. A width kept from
        // the window of 800 would show up below as too large.
        widthAt(1600);
        text.Object.SetActive(true);
        Assert.Equal(width, widthAt(1600));

        float widthAt(float screen)
        {
            game.Host.Screen.Size = new Vector2(screen, screen * 9 / 16);
            game.RunFrame();
            return ((RectTransform)text.Transform).Size.X;
        }
    }

    /// <summary>
    /// The items want 160 but have 100. Their minimums take 40, and the remaining 60 are half of
    /// the 120 that lie between minimums and preferred widths. Each therefore gets half of its own
    /// span: 40 + 40 / 2 = 60 and 0 + 80 / 2 = 40.
    /// </summary>
    [Fact]
    public void TooLittleRoom_TakesFromEachDownToItsLeast()
    {
        var row = makeRect("row", null, new Vector2(100, 50)).Object.AddComponent<RowLayout>();
        add(row, min: 40, preferred: 80);
        add(row, min: 0, preferred: 80);

        game.RunFrame();
        Assert.Equal("0 0 60, 60 0 40", placesIn(row.Transform));
    }

    /// <summary>
    /// A column as high as its contents holds rows whose texts break at a width that only the column decides. All of it is
    /// in place in the first frame, and again in the frame in which one text deep inside gets longer.
    /// </summary>
    [Fact]
    public void NestedGroups_AreInPlaceInTheFrameOfTheChange()
    {
        var column = makeRect("column", null, new Vector2(300, 10));
        // With the pivot in the upper left corner, the top edge stays put while the height follows
        // the contents.
        column.Pivot = new Vector2(0, 1);
        column.Object.AddComponent<ColumnLayout>().Expand = Axes.Width;
        column.Object.AddComponent<FitContent>().Axes = Axes.Height;
        var first = makeRow(column, "One line");
        var second = makeRow(column, "One line");
        game.RunFrame();
        // The height of one line depends on the font, so it is read from the first frame and later
        // heights are given as multiples of it.
        var line = first.Size.Y;
        Assert.Equal((300, line * 2, line), (first.Size.X, column.Size.Y, second.Size.Y));

        var text = first.Object.GetComponentInChildren<Text>()!;
        text.Value = string.Join(' ', Enumerable.Repeat("words", 20));
        game.RunFrame();

        // Twenty words don't fit into a width of 300, so the text breaks. The height can only be
        // right if the width was settled before the text was measured for its height.
        Assert.True(first.Size.Y >= line * 3, $"{first.Size.Y}");
        Assert.Equal(first.Size.Y + line, column.Size.Y);
        Assert.Equal($"0 0 300, 0 {first.Size.Y} 300", placesIn(column));

        first.Object.Destroy();
        // The layout is updated directly, without a frame, so the destroyed row must already be
        // out of the count here.
        game.Engine.Layout.Update();
        Assert.Equal(line, column.Size.Y);
    }

    /// <summary>Otherwise its place ends up too small for what is drawn.</summary>
    [Fact]
    public void TextInAThingThatIsDrawnSmaller_TakesTheRoomOfWhatCanBeRead()
    {
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        game.RunFrame();
        // The frame above comes first because canvas.Scale is read here. The small text asks for
        // size 10 but must measure like one of 24 / canvas.Scale, which at half scale comes to 12
        // once the canvas scale is applied.
        var (small, large) = (makeText(scale: 0.5f, size: 10), makeText(scale: 1, size: 24 / canvas.Scale));
        Assert.Equal(large.Measure(LayoutAxis.Horizontal), small.Measure(LayoutAxis.Horizontal));

        Text makeText(float scale, float size)
        {
            var place = makeRect("place", canvas.Transform, new Vector2(100, 100));
            place.LocalScale = new Vector3(scale);
            var text = makeRect("text", place, Vector2.One).Object.AddComponent<Text>();
            (text.Value, text.FontSize) = ("×250", size);
            return text;
        }
    }

    /// <summary>The column beside the text turns out to need less, so that the text gets room for all its words in one line.</summary>
    [Fact]
    public void TextThatGetsAnotherWidthInTheEnd_IsAsHighAsItsLines()
    {
        var row = makeRect("row", null, new Vector2(300, 100)).Object.AddComponent<RowLayout>();
        var text = makeRect("text", row.Transform, Vector2.One).Object.AddComponent<Text>();
        text.Value = "words words words words";
        var column = makeRect("column", row.Transform, new Vector2(200, 10));
        column.Object.AddComponent<ColumnLayout>().Control = Axes.None;
        // The anchors span the column and the size delta takes 80 off, so this is 120 wide in a
        // column of 200. What the column needs thus depends on the width it has been given.
        var filling = makeRect("filling", column, new Vector2(-80, 10));
        (filling.AnchorMin, filling.AnchorMax) = (Vector2.Zero, Vector2.UnitX);

        game.RunFrame();

        Assert.Equal(1, text.Lay().Lines.Length);
        // A height left over from the narrower width would have room for more than the one line.
        Assert.Equal(text.Measure(LayoutAxis.Vertical).Preferred, ((RectTransform)text.Transform).Size.Y);
    }

    /// <summary>
    /// Three rows with a probe in each show which branches are measured. A frame without a change
    /// must measure none of the probes, and a change in the middle one must leave its neighbours
    /// alone.
    /// </summary>
    [Fact]
    public void OnlyWhatChanged_IsWorkedOutAgain()
    {
        var column = makeRect("column", null, new Vector2(300, 300));
        column.Object.AddComponent<ColumnLayout>();
        var probes = new List<MeasureProbe>();

        for (var i = 0; i < 3; i++)
        {
            var row = makeRect("row", column, new Vector2(10, 10));
            row.Object.AddComponent<RowLayout>();
            probes.Add(makeRect("cell", row, new Vector2(10, 10)).Object.AddComponent<MeasureProbe>());
        }

        game.RunFrame();
        probes.ForEach(probe => probe.Count = 0);
        game.RunFrame();
        Assert.All(probes, probe => Assert.Equal(0, probe.Count));

        probes[1].Size = 50;
        // Setting Size on the probe tells nobody, so the layout has to be told which transform
        // changed.
        game.Engine.Layout.Changed(probes[1].Transform);
        game.RunFrame();

        Assert.Equal((0, 0), (probes[0].Count, probes[2].Count));
        // The probe wants 50 in both directions, so the middle row is 50 wide and also pushes the
        // last one down to 10 + 50 = 60.
        Assert.Equal("0 0 10, 0 10 50, 0 60 10", placesIn(column));
    }

    /// <summary>
    /// Two cells and a gap take 210 of the 250, and a third would need 320, so a row holds two.
    /// Inactive and ignored children take no cell: two cells make one row of 40, three make two
    /// rows of 40 + 5 + 40 = 85.
    /// </summary>
    [Fact]
    public void Grid_FillsItsRows_AndGrowsWithThem()
    {
        var rect = makeRect("grid", null, new Vector2(250, 10));
        var grid = rect.Object.AddComponent<GridLayout>();
        (grid.Cell, grid.Spacing) = (new Vector2(100, 40), new Vector2(10, 5));
        rect.Object.AddComponent<FitContent>().Axes = Axes.Height;

        for (var i = 0; i < 3; i++)
        {
            makeRect("cell", rect, Vector2.One);
        }

        makeRect("free", rect, Vector2.One).Object.AddComponent<LayoutItem>().Ignore = true;
        rect.GetChild(0).Object.SetActive(false);
        game.RunFrame();
        Assert.Equal((2, 40), (grid.RowLength, rect.Size.Y));

        rect.GetChild(0).Object.SetActive(true);
        game.RunFrame();
        Assert.Equal(85, rect.Size.Y);
        // The ignored child comes fourth and is left out by the count, as its place isn't the
        // grid's to decide.
        Assert.Equal("0 0 100, 110 0 100, 0 45 100", placesIn(rect, 3));
    }

    private static RectTransform makeRect(string name, Transform? parent, Vector2 size)
    {
        var rect = (RectTransform)SceneObject.WithRect(name, parent).Transform;
        rect.SizeDelta = size;
        return rect;
    }

    /// <summary>A row with a text that fills it.</summary>
    private static RectTransform makeRow(Transform column, string words)
    {
        var row = makeRect("row", column, new Vector2(10, 10));
        row.Object.AddComponent<RowLayout>().Expand = Axes.Width;
        makeRect("text", row, new Vector2(10, 10)).Object.AddComponent<Text>().Value = words;
        return row;
    }

    /// <summary>
    /// The rect's own width of 10 differs from the limits, so a result of 10 would show that they
    /// had been passed over.
    /// </summary>
    private static void add(RowLayout row, float min, float preferred)
    {
        var item = makeRect("item", row.Transform, new Vector2(10, 10)).Object.AddComponent<LayoutItem>();
        (item.MinWidth, item.PreferredWidth) = (min, preferred);
    }

    /// <summary>Left, top and width of the children, from the parent's upper left corner.</summary>
    private static string placesIn(Transform parent, int count = int.MaxValue)
    {
        var outer = ((RectTransform)parent).Rect;
        var places = parent.Children.ToArray().Take(count).Cast<RectTransform>().Select(child =>
        {
            // Local positions are those of pivots, and Rect is measured from a rect's own pivot.
            // With centred pivots, an item 30 wide at -80 in a row 200 wide gives -80 - 15 + 100 =
            // 5.
            var left = child.LocalPosition.X + child.Rect.X - outer.X;
            // The y axis points up, so the top is the distance down from the parent's upper edge.
            var top = outer.YMax - child.LocalPosition.Y - child.Rect.YMax;
            return FormattableString.Invariant($"{left:0.#} {top:0.#} {child.Size.X:0.#}");
        });
        return string.Join(", ", places);
    }

    private sealed class MeasureProbe : Component, IMeasured
    {
        public float Size { get; set; } = 10;

        public int Count { get; set; }

        public LayoutNeed Measure(LayoutAxis axis)
        {
            Count++;
            // The answer is the same for either axis, so Size decides both width and height.
            return LayoutNeed.None with { Preferred = Size };
        }
    }
}
