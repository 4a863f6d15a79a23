/*
 * Checks lists that turn data into rows: which rows are made anew, moved or kept, what is
 * selected, and how scrolling, fading edges and page pips follow. The tests write a template to
 * the game's content, build a list from markup that names it, set data and run frames until the
 * rows are there. They then compare the children of the list with the data, often by identity,
 * because keeping a row's object is what many of them are about. Touches counts events of rows in
 * a static field, so a test sets it to 0 before it measures.
 */
using vrk.core.data;
using vrk.core.tests.binding;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.lists;

public sealed class ListTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void RowThatIsReplaced_CostsOneCopyAndTouchesNoOther()
    {
        game.Write("Row", "<Template><SubscriptionProvider/><Touches/></Template>");
        var list = game.Build<ItemList>("<ItemList/><SimpleProviderSource template='Row'/><KorrinUIList/>");
        var data = Enumerable.Range(0, 200).Select(static _ => new DataComposition()).ToList();
        list.SetData(data);
        game.RunFrame();
        var before = list.Transform.Children.ToArray();
        Assert.Equal(data, shown(list));
        Touches.Count = 0;

        // The same List object is changed and handed over again, so the new entry has to be found
        // by comparing contents, not the reference.
        data[80] = new DataComposition();
        list.SetData(data);
        game.RunFrame();

        // Created and enabled the new one, disabled and destroyed the old one.
        Assert.Equal(4, Touches.Count);
        Assert.Equal(data, shown(list));
        // All but the replaced one of the 200 row objects are still there.
        Assert.Equal(199, before.Intersect(list.Transform.Children.ToArray()).Count());
    }

    /// <summary>The eye keeps to its row by that.</summary>
    [Fact]
    public void EveryOtherRow_HasAnotherPicture()
    {
        Directory.CreateDirectory(game.Host.ContentFolder);
        File.WriteAllBytes(Path.Combine(game.Host.ContentFolder, "dark.png"), Picture.Empty(1, 1).ToPng());
        File.WriteAllBytes(Path.Combine(game.Host.ContentFolder, "light.png"), Picture.Empty(2, 1).ToPng());
        game.Build<Transform>(string.Concat(Enumerable.Range(0, 3).Select(static i =>
            $"<Object><Image id='image{i}'/><AlternatingTexture image='@image{i}' textureOne='dark' textureTwo='light'/></Object>")));
        game.RunFrame();
        // The pictures are told apart by their width. Rows 0 and 2 show textureTwo, which is 2
        // wide, and row 1 shows textureOne.
        Assert.Equal([2, 1, 2], game.All<Image>().Select(static row => row.Picture!.Size.X));
    }

    [Fact]
    public void RowThatCouldBeDragged_ScrollsTheListInstead_AndIsKnownWhenItIsSelected()
    {
        game.AddEvents();
        game.Build<Canvas>("""
            <Canvas/><Object size="100 100"><ScrollArea content="@rows" inertia="false"/>
              <Object id="rows" name="rows" size="100 500"><SubscriptionProvider/>
                <Object name="row" size="100 40"><Panel isTarget="true"/><Button/><Slider/><BubbleDrag/></Object>
              </Object>
            </Object>
            """);
        game.Settle();
        var rows = (RectTransform)game.Find<Transform>("rows");
        var (row, before) = (game.Input.PointOf(game.Find<Button>("row")), rows.AnchoredPosition.Y);
        // The drag begins on a row that has a button and a slider of its own, and still has to
        // reach the scroll area around it.
        game.Input.Drag(row, row + new Vector2(0, 60));
        Assert.NotEqual(before, rows.AnchoredPosition.Y);

        var selection = new SelectedData();
        game.Find<SubscriptionProvider>("rows").Data = new DataComposition(selection);
        Assert.Null(EventSystem.Current!.GetSelectedData());
        game.Input.GoTo(game.Find<Button>("row"));
        // The button has no provider of its own, so the selection comes from the one on "rows"
        // above it.
        Assert.Same(selection, EventSystem.Current!.GetSelectedData<SelectedData>());
    }

    /// <summary>In a row, each as large as its template, and none taken anew where only the selection has changed.</summary>
    [Fact]
    public void Items_HaveTheirPlacesInTheArea()
    {
        game.Write("Box", "<Template><SimpleBounds size='2 1 0'/><SimpleListItem/></Template>");
        var list = game.Build<ItemList>(
            "<ItemList/><SingleSelection/><SimpleItemInstantiator template='Box'/><LayoutBounds/><SimpleAxisArea align='negative'/><LayoutAreaConfig/>");
        var places = list.GetComponent<ILayoutConfiguration>()!;
        list.SetData(new[] { "a", "b", "c" });
        places.UpdateLayoutConfiguration();
        // Each place is paired with the next one. Their distance is the width of 2 from the
        // template, with no gap.
        Assert.Equal([2, 2], places.Layout.Transforms.Zip(places.Layout.Transforms.Skip(1), static (one, next) => next.position.X - one.position.X));

        var version = places.Layout.Version;
        list.Selection.ToggleSelection("b");
        places.UpdateLayoutConfiguration();
        // Toggling a selection must not count as new items, or the layout would be worked out
        // again for nothing.
        Assert.Equal(version, places.Layout.Version);
    }

    [Fact]
    public void RowThatMoves_KeepsItsView()
    {
        game.Write("Row", "<Template><SubscriptionProvider/></Template>");
        var list = game.Build<ItemList>("<ItemList/><SimpleProviderSource template='Row'/><KorrinUIList/>");
        DataComposition a = new(), b = new(), c = new();
        list.SetData(new[] { a, b, c });
        game.RunFrame();
        // The row of c, which is to be first after the next change and must be the same object
        // there.
        var last = list.Transform.GetChild(2);

        // What stands there twice is shown once, at its later place.
        list.SetData(new[] { c, a, b, a });
        game.RunFrame();
        Assert.Same(last, list.Transform.GetChild(0));
        Assert.Equal([c, b, a], shown(list));

        list.SetData(null);
        game.RunFrame();
        Assert.Empty(shown(list));
    }

    [Fact]
    public void PlainValues_HaveAnItemEachThoughTheyAreEqual()
    {
        // The list selects its default item through the event system, so that has to exist first.
        game.Add<EventSystem>();
        game.Write("Pip", "<Template active='false'><Selectable/><MonoListItem/></Template>");
        var list = game.Build<ItemList>(
            "<ItemList/><SingleSelection/><SimpleItemInstantiator template='Pip'/><ItemListBasicInstantiator defaultSelectedIndex='1'/>");
        list.SetData(new[] { 7, 7, 3 });
        game.RunFrames(2);
        // Two entries are equal, so only the index tells their items apart.
        Assert.Equal("0:7 1:7 2:3", items(list));
        Assert.Same(list.Transform.GetChild(1).Object, EventSystem.Current!.Selected);

        // Only the first list selects an item by itself.
        list.SetData(new[] { 3, 7 });
        // One frame more than the first list needed, so that a late selection would not be missed.
        game.RunFrames(3);
        Assert.Equal("0:3 1:7", items(list));
        Assert.Null(EventSystem.Current!.Selected);
    }

    [Fact]
    public void OneItemAtATime_IsSelected()
    {
        var list = game.Build<ItemList>("<ItemList/><SingleSelection/>");
        game.RunFrame();
        // Kept for the end of the test: selecting must leave the version of the list as it is.
        var (selection, version) = (list.Selection, list.Version);

        selection.ToggleSelection("a");
        selection.ToggleSelection("b");
        Assert.Equal(["b"], selection.GetSelections());
        Assert.Equal((false, true, 1), (selection.IsSelected("a"), selection.IsSelected("b"), selection.GetCount()));

        selection.ToggleSelection("b");
        // Toggling the selected item again leaves nothing selected, and null does not pass for
        // selected then.
        Assert.Equal((false, 0), (selection.IsSelected(null), selection.GetCount()));
        Assert.Equal(version, list.Version);
    }

    [Fact]
    public void Items_ShowTheirData()
    {
        var text = game.Build<ToStringListItem>("<ToStringListItem/><AttributeViewTests.TextNote defaultValue='none'/>");
        text.Data = 42;
        game.RunFrame();
        text.Data = null;
        // By the end of the frame 42 was written twice, and null became the default text.
        Assert.Equal(["42", "42", "none"], text.GetComponent<AttributeViewTests.TextNote>()!.Texts);

        var item = game.Build<SimpleListItem>("<SimpleListItem/><SubscriptionProvider/>");
        var component = new SelectedData();
        var data = new DataComposition(component);
        // Given a mere component, the item passes on the composition to which it belongs. A
        // composition is passed on as it is.
        item.Data = component;
        Assert.Same(data, item.GetComponent<SubscriptionProvider>()!.Data);
        item.Data = data = new DataComposition();
        Assert.Same(data, item.Data);
    }

    [Fact]
    public void Texts_UseTheItemsThatAreThere()
    {
        var list = game.Build<TextItemList>("<TextItemList itemTemplate='@item'/><Object id='item'><Object><Text/></Object></Object>");
        game.RunFrame();
        list.SetItems(["a", "b", "c"]);
        // Child 0 is the template itself, so child 2 is the row of "b".
        var second = list.Transform.GetChild(2);
        list.SetItems(["d"]);
        Assert.Equal(["d"], game.Texts());

        list.SetItems(["e", "f", "g"]);
        Assert.Equal(["e", "f", "g"], game.Texts());
        // The template and three rows. Going down to one item and up to three again made no row
        // anew, and the second is still the same object.
        Assert.Equal((4, second), (list.Transform.ChildCount, list.Transform.GetChild(2)));
    }

    /// <summary>A window 100 high on contents that may reach out of it.</summary>
    [Theory]
    [InlineData(80, 0, "0 0")]
    [InlineData(300, 0, "0 0.8")]
    [InlineData(300, 50, "0.5 0.75")]
    [InlineData(300, 200, "0.8 0")]
    public void Edges_FadeInWhereThereIsMore(float height, float scrolled, string expected)
    {
        var area = game.Build<ScrollArea>(
            """
            <ScrollArea content='@content'/>
            <FadeWithScroll toFade='@top' fadeOverDistance='50'/>
            <FadeWithScroll toFade='@bottom' fadeOverDistance='50' enabledWhenGreater='false'/>
            <Object id='content' anchor='top fill' height='300'/>
            <Object><Group id='top'/></Object>
            <Object><Group id='bottom'/></Object>
            """,
            "size='100 100'");
        // Replaces the height from the markup. What lies beyond the window of 100 can be scrolled:
        // 200 for a height of 300, nothing for 80.
        area.Content!.SetSize(new Vector2(100, height));
        area.Content.AnchoredPosition = new Vector2(0, scrolled);
        game.RunFrame();

        // With d hidden beyond an edge the opacity is d / (d + 50). Scrolled by 50 of 200, the top
        // has 50 / 100 = 0.5 and the bottom 150 / 200 = 0.75.
        Assert.Equal(expected, string.Join(' ', game.All<Group>().Select(static edge => Math.Round(edge.Opacity, 2))));
    }

    [Fact]
    public void Pips_FollowThePages()
    {
        // The templates are empty but for their names, from which the test reads the state of each
        // pip.
        game.Write("On", "<Template name='on'/>");
        game.Write("Off", "<Template name='off'/>");
        var screen = game.Build<Canvas>(
            """
            <Canvas/>
            <Object size='100 100'>
              <ScrollArea horizontal='true' vertical='false' content='@content'/><ScrollPages id='pages'/>
              <Object id='content' anchor='left fill' width='300'/>
            </Object>
            <Object name='Pips'>
              <ChildPrefabInstantiator id='on' childPrefab='On'/><ChildPrefabInstantiator id='off' childPrefab='Off'/>
              <ScrollSnapPaginationPips scrollSnap='@pages' activePipInstantiator='@on' inactivePipInstantiator='@off'/>
            </Object>
            """);
        var (pages, pips) = (game.Find<ScrollPages>(), game.Find<ScrollSnapPaginationPips>());
        game.Settle();
        Assert.Equal("on off off", names());

        pages.Next();
        game.Settle();
        Assert.Equal("off on off", names());

        // The window is 100 wide, so there are now four pages instead of three. The player stays
        // on the second.
        game.Find<ScrollArea>().Content!.SetSize(new Vector2(400, 100));
        game.RunFrames(2);
        Assert.Equal("off on off off", names());

        string names() => string.Join(' ', pips.Transform.Children.ToArray().Select(static pip => pip.Name));
    }

    /// <summary>
    /// In the order of the children, which is the order on the screen that the tests are after.
    /// Each child needs a provider.
    /// </summary>
    private static IEnumerable<DataComposition?> shown(Component list) =>
        list.Transform.Children.ToArray().Select(static row => row.GetComponent<SubscriptionProvider>()!.Data);

    private static string items(Component list) => string.Join(
        ' ', list.Transform.Children.ToArray().Select(static pip => pip.GetComponent<IListItem>()!).Select(static item => $"{item.Index}:{item.Data}"));

    /// <summary>Counts what happens to rows.</summary>
    public sealed class Touches : Component
    {
        /// <summary>
        /// Static because the list makes the rows and the test has no hold of them beforehand. A
        /// new row adds 2, and so does one that goes.
        /// </summary>
        public static int Count { get; set; }

        protected override void OnCreated() => Count++;

        protected override void OnEnabled() => Count++;

        protected override void OnDisabled() => Count++;

        protected override void OnDestroyed() => Count++;
    }
}
