/*
 * Checks lists that show their data in pages: turning, the pips that mark the pages, which item
 * gets selected after a turn, and waiting for an animation. The constructor builds a list whose
 * two buttons call it, while the list in turn switches the buttons on and off as pages allow.
 * Tests give the list a model, run frames so that rows are made or removed, and then read the rows
 * or the data behind them. Two further tests cover a plain list fed by a provider and the
 * selection of its first usable control.
 */
using vantrel.animation;
using vantrel.data;
using vantrel.ui.lists;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui.lists;

/// <summary>A list of which eight items are shown at a time, between two buttons that turn the pages.</summary>
public sealed class PageTests : IDisposable
{
    private readonly HeadlessGame game = new();
    /// <summary>
    /// Shared by Pages_Turn and its steps: calling Set changes the content under the model that the
    /// area already holds.
    /// </summary>
    private readonly VersionedList<DataComposition> data = [];
    private readonly PageableListArea area;

    public PageTests()
    {
        // The markup below refers to "Row" by name, so the template is written first.
        game.Write("Row", "<Template><SubscriptionProvider/></Template>");
        game.Build<Canvas>(
            """
            <Canvas/>
            <Object id="list">
              <PageableListArea id="pages" optionalGridLayout="@grid"/><ProviderInstantiator defaultPrefab="Row"/><GridLayout id="grid" columns="4"/>
              <EventsForCanPageDisplay onCanDecrement="@back.Interactable" onCanIncrement="@next.Interactable"/>
            </Object>
            <Object name="Back"><Button id="back" onClick="@pages.Event_DecrementDisplay"/></Object>
            <Object name="Next"><Button id="next" onClick="@pages.Event_IncrementDisplay"/></Object>
            """);
        area = game.Find<PageableListArea>();
        game.RunFrame();
    }

    /// <summary>
    /// The first letters of the buttons that can be used: "BN" in the middle, "N" on the first of
    /// several pages, "B" on the last.
    /// </summary>
    private string buttons => string.Concat(
        ((string[])["Back", "Next"]).Where(name => game.Find<Button>(name).Interactable).Select(static name => name[0]));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, "", "", "")]
    [InlineData(8, "", "0-7", "")]
    [InlineData(20, "", "0-7", "N")]
    [InlineData(20, "next", "8-15", "BN")]
    [InlineData(20, "next, next, next", "16-19", "B")]
    [InlineData(20, "next, next, back", "8-15", "BN")]
    [InlineData(20, "back", "0-7", "N")]
    [InlineData(20, "13", "8-15", "BN")]
    [InlineData(20, "20", "0-7", "N")]
    [InlineData(20, "19, only 9", "8-8", "B")]
    [InlineData(20, "19, only 8", "0-7", "")]
    [InlineData(20, "19, only 0", "", "")]
    [InlineData(20, "19, another", "0-7", "N")]
    [InlineData(20, "close, next", "8-15", "BN")]
    public void Pages_Turn(int count, string steps, string shown, string ways)
    {
        area.Model = data;
        data.Set(make(count));
        game.RunFrames(2);

        // With 20 items the pages are 0-7, 8-15 and 16-19. An index opens the page that holds it,
        // so 13 gives 8-15, while 20 lies past the end and changes nothing. When items go, the
        // last page that still has any is shown: from 16-19, "only 9" leads to 8-8 and "only 8" to
        // 0-7.
        foreach (var step in steps.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            take(step);
            game.RunFrames(3);
        }

        Assert.Equal((shown, ways), (page(), buttons));
    }

    [Theory]
    [InlineData(0, 0, "", "")]
    [InlineData(24, 16, "off off on", "")]
    [InlineData(80, 0, "on off off off off off off off off off", "")]
    [InlineData(81, 79, "", "10 / 11")]
    public void Pips_ShowThePages_AsLongAsTheyCanBeToldApart(int count, int index, string expected, string number)
    {
        game.Write("On", "<Template name='on'/>");
        game.Write("Off", "<Template name='off'/>");
        game.Build<Canvas>(
            """
            <Canvas/>
            <Object name="Shown"><PageableListArea id="list"/><ProviderInstantiator defaultPrefab="Row"/></Object>
            <Object name="Number"><Text id="number"/></Object>
            <Object name="Pips">
              <ChildPrefabInstantiator id="on" childPrefab="On"/><ChildPrefabInstantiator id="off" childPrefab="Off"/>
              <PageableListPips list="@list" number="@number" activePipInstantiator="@on" inactivePipInstantiator="@off"/>
            </Object>
            """);
        // Found by the name of its object, since the constructor has already built a list of this
        // type.
        var list = game.Find<PageableListArea>("Shown");
        list.Model = new VersionedList<DataComposition>(make(count));
        game.RunFrames(2);

        if (index > 0)
        {
            list.Event_PageToIndex(index);
            game.RunFrames(2);
        }

        var pips = game.Find<PageableListPips>().Transform.Children.ToArray().Select(static pip => pip.Name);
        // Eight items make a page: 80 give ten pages and ten pips, 81 give eleven and the number
        // takes over. Index 79 is on the tenth page, 79 / 8 = 9 counted from zero, hence "10 /
        // 11". An empty list shows neither.
        Assert.Equal((expected, number), (string.Join(' ', pips), game.Find<Text>("Number").Value));
    }

    /// <summary>Onwards the player comes to the first item of the row in which they were, and back to the last one.</summary>
    [Theory]
    [InlineData(14, true, 1, 12)]
    [InlineData(14, true, 7, 12)]
    [InlineData(16, true, 1, 12)]
    [InlineData(11, true, 1, 8)]
    [InlineData(16, false, 0, 3)]
    [InlineData(16, false, 5, 7)]
    public void Player_GoesOnInTheSameRow(int count, bool forwards, int row, int expected)
    {
        var items = make(count);
        area.Model = new VersionedList<DataComposition>(items);

        if (forwards)
        {
            // The argument is a row of four items, not an item: row 1 of the second page starts at
            // 8 + 4 = 12. A row that does not exist becomes the last one there is, so row 7 of 14
            // items also gives 12, and with 11 items row 1 gives 8.
            area.Event_IncrementDisplay(row);
        }
        else
        {
            area.Event_PageToIndex(8);
            // Starts from the page asked for just above, though no frame has run in between. Row 0
            // ends at item 3, and row 5 is cut to row 1, which ends at 7.
            area.Event_DecrementDisplay(row);
        }

        game.RunFrames(2);
        area.Event_SelectPageItemRequired();

        // The choice is read from the data, as the rows have no control that could be selected.
        // Exactly one item may be marked.
        Assert.Equal([expected], Enumerable.Range(0, count).Where(place => items[place].GetOne<SelectableData>().AutoSelect));
    }

    [Fact]
    public void Page_TurnsOnceWhenItsAnimationSaysSo()
    {
        var pages = game.Build<PageableListArea>(
            """
            <PageableListArea itemsPerPage="1" pageRightAnimation="@turn"/><ProviderInstantiator defaultPrefab="Row"/>
            <Object id="turn"><TriggeredBlockingAnimation triggerName="Turn"/><Animator><Controller bools="Turn"/></Animator></Object>
            """);
        var items = make(4);
        pages.Model = new VersionedList<DataComposition>(items);
        pages.Event_IncrementDisplay();
        game.RunFrames(5);
        // Asked for while the first turn is still blocked, this one is dropped: after unblocking,
        // items[1] is shown and not items[2].
        pages.Event_IncrementDisplay();
        Assert.Same(items[0], shown());

        game.Find<TriggeredBlockingAnimation>().UnblockAnimation();
        game.RunFrames(5);
        Assert.Same(items[1], shown());

        // Single also fails if the old row is still there beside the new one.
        DataComposition? shown() => Assert.Single(pages.Transform.GetMonoInterfacesInChildren<SubscriptionProvider>()).Data;
    }

    [Fact]
    public void List_ComesWithTheDataThatItBelongsTo()
    {
        game.Write("List", "<Template><SubscriptionProvider/><BasicDataListArea/><ProviderInstantiator defaultPrefab='Row'/></Template>");
        var list = game.Load<SubscriptionProvider>("List").Copy();
        list.Data = new DataComposition(new BasicDataList(make(3)));
        game.RunFrames(2);
        Assert.Equal(3, list.Transform.ChildCount);

        // New data replaces the old rows; were they added to, there would be four children.
        list.Data = new DataComposition(new BasicDataList(make(1)));
        game.RunFrames(2);
        Assert.Equal(1, list.Transform.ChildCount);
    }

    [Fact]
    public void FirstControlThatCanBeUsed_IsSelectedWhenTheListChanges()
    {
        game.Add<EventSystem>();
        var list = game.Build<SimpleVersionedAutoSelector>(
            "<VersionedParentTransform/><SimpleVersionedAutoSelector/><Object name='a'><Button interactable='false'/></Object><Object name='b'><Button/></Object>");
        game.RunFrames(2);
        Assert.Equal("b", EventSystem.Current!.Selected!.Name);

        var first = new SceneObject("c", list.Transform);
        first.AddComponent<Button>();
        // Placed before "b", the new button becomes the first usable one and takes the selection,
        // although "b" can still be used.
        first.Transform.SetAsFirstSibling();
        game.RunFrames(3);
        Assert.Equal("c", EventSystem.Current!.Selected!.Name);
    }

    /// <summary>
    /// Every item is an object of its own, so that a row can be traced back to its place.
    /// SelectableData carries the AutoSelect mark.
    /// </summary>
    private static DataComposition[] make(int count) => Enumerable.Range(0, count).Select(static _ => new DataComposition(new SelectableData())).ToArray();

    private void take(string step)
    {
        switch (step.Split(' '))
        {
            case ["next"]:
                // Invoking the event goes past Interactable, so a step beyond the first or last
                // page reaches the area, which has to stop there itself.
                game.Find<Button>("Next").OnClick.Invoke();
                break;
            case ["back"]:
                game.Find<Button>("Back").OnClick.Invoke();
                break;
            case ["only", var left]:
                data.Set(data.GetRange(0, int.Parse(left)));
                break;
            case ["another"]:
                data.Set(make(0));
                // The area leaves the old list while on a later page and must begin the new one at
                // its first page. From here on, changes to the data field no longer reach it.
                area.Model = new VersionedList<DataComposition>(make(9));
                break;
            case ["close"]:
                // While the page turns.
                area.Event_IncrementDisplay();
                // The turn under way is not kept: a "next" after reopening leads to 8-15, not to
                // 16-19.
                area.SetActive(false);
                game.RunFrames(3);
                area.SetActive(true);
                break;
            // Takes any other single word, so a misspelt step fails in int.Parse and does not pass
            // unnoticed.
            case [var index]:
                area.Event_PageToIndex(int.Parse(index));
                break;
        }
    }

    /// <summary>The places of the first and the last item shown.</summary>
    private string page()
    {
        // Looks the rows up in the area's current model and not in the data field, because
        // "another" exchanges the model.
        var shown = area.Transform.Children.ToArray().Select(row => area.Model!.IndexOf(row.GetComponent<SubscriptionProvider>()!.Data!)).ToList();
        return shown.Count == 0 ? "" : $"{shown[0]}-{shown[^1]}";
    }
}
