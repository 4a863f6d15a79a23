/*
 * Checks a grid that shows a long list through few row objects while the list changes, scrolls and
 * is used by keys, finger and mouse. The constructor writes the row template, builds the canvas,
 * hands over the list and lets all settle, so that each test begins at the top with nothing
 * pressed. Tests change the shared list, run frames and compare rows from rowsInSight with the
 * entries that should be there. Each Person counts its own presses, which tells who was really
 * meant by a click, whatever row object showed them.
 */
using vrk.core.data;
using vrk.core.input.contexts;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.lists;

/// <summary>A list of a thousand rows, each with a button, in a window that shows ten of them.</summary>
public sealed class ScrollGridTests : IDisposable
{
    /// <summary>
    /// Goes into the templates and into the expected places. With no spacing, rows lie exactly this
    /// far apart.
    /// </summary>
    private const float rowHeight = 40;

    private readonly HeadlessGame game = new();
    /// <summary>
    /// At first a person's number is also their index. Those added later get negative numbers and
    /// so can be told from them.
    /// </summary>
    private readonly VersionedList<DataComposition> people = new(Enumerable.Range(0, 1000).Select(static number => new DataComposition(new Person(number))));
    private readonly ScrollArea area;
    private object? chosen;

    public ScrollGridTests()
    {
        game.Write("Row", $"<Template size='300 {rowHeight}'><SubscriptionProvider/><PersonRow id='row'/><Button id='button' onClick='@row.Press'/></Template>");
        game.AddEvents();
        game.Build<Canvas>(
            """
            <Canvas/>
            <Object id="list" anchor="top left" size="400 400">
              <SubscriptionProvider/><ScrollArea content="@content"/><ScrollGrid template="Row" spacing="0" nothing="@nothing"/>
              <Object><Clip/><Object id="content" anchor="top fill" height="100"><Object name="Hidden" size="300 40" active="false"/><Object name="New" size="300 40"/></Object></Object>
              <Object id="nothing" active="false"/>
            </Object>
            """);
        area = game.Find<ScrollArea>();
        game.Find<ScrollGrid>().Model = people;
        // Rows exist only after this, and the tests read them right away.
        game.Settle();
    }

    public void Dispose() => game.Dispose();

    /// <summary>No row could show that the player is on it.</summary>
    [Fact]
    public void RowsThatAreOnlyRead_AreMovedByTheScrollBar()
    {
        // This row has no button, so there is nothing in it that could be selected by keys.
        game.Write("Line", $"<Template size='300 {rowHeight}'><SubscriptionProvider/></Template>");
        var lines = game.Build<Canvas>(
            """
            <Canvas/>
            <Object name="above" anchor="top right" at="-300 0" size="100 40"><Button/></Object>
            <Object anchor="top right" at="0 50" size="400 400">
              <ScrollArea content="@content" verticalBar="@bar"/><ScrollGrid template="Line" spacing="0"/>
              <Object><Clip/><Object id="content" anchor="top fill" height="100"/></Object>
              <Object name="bar" anchor="right fill" width="10"><ScrollBar id="bar" direction="bottomToTop"><navigation mode="none"/></ScrollBar></Object>
            </Object>
            """).Object.GetComponentInChildren<ScrollGrid>()!;
        lines.Model = people;
        game.Settle();

        game.Input.GoTo(rowsInSight()[5].Button);
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.DownArrow);
        game.Settle();

        Assert.True(EventSystem.Current!.Selected!.TryGetComponent<ScrollBar>(out _));
        // One press of the down arrow moves about a tenth of the way from the top, where the
        // position is 1.
        Assert.InRange(lines.GetComponent<ScrollArea>()!.VerticalPosition, 0.85f, 0.95f);

        // The whole list lies between them.
        foreach (var (key, name) in new[] { (Key.UpArrow, "bar"), (Key.UpArrow, "above"), (Key.DownArrow, "bar") })
        {
            game.Input.Press(key);
            Assert.Equal(name, EventSystem.Current!.Selected!.Name);
        }
    }

    /// <summary>Each time another row is where the finger begins. Nobody means that one by it.</summary>
    [Fact]
    public void Finger_ScrollsAsQuicklyAsItLikes()
    {
        // In the middle there is room to scroll both ways.
        area.VerticalPosition = 0.5f;
        game.Settle();
        var (place, devices) = (game.Input.PointOf(rowsInSight()[5].Button), game.Host.Devices);

        foreach (var way in new[] { 130, -130, 130 })
        {
            var before = area.VerticalPosition;
            devices.Touch(0, TouchPhase.Began, place);
            game.RunFrame();
            devices.Touch(0, TouchPhase.Moved, place + new Vector2(0, way));
            game.RunFrame();
            devices.Touch(0, TouchPhase.Ended, place + new Vector2(0, way));
            game.RunFrame();
            // A finger that moves up pulls later rows into sight, and the position falls towards 0
            // at the end of the list.
            Assert.Equal(way > 0, area.VerticalPosition < before);
        }
    }

    /// <summary>Whatever happens, the rows in sight are those of the list, each in its place; and the one on which the player is stays there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void RowsComeGoAndMove_WhileTheListScrolls(int seed)
    {
        // The fixed seed makes each case run the same way again.
        var random = new Random(seed);
        area.VerticalPosition = 0.5f;
        game.Settle();
        var chosen = rowsInSight()[random.Next(1, 9)];
        game.Input.GoTo(chosen.Button);
        var (person, place) = (chosen.Data, game.Input.PointOf(chosen));

        for (var step = 0; step < 200; step++)
        {
            // Between 20 above and 19 below the middle, where the window is, so changes fall
            // above, within and below the rows in sight.
            var index = people.Count / 2 + random.Next(-20, 20);

            switch (random.Next(4))
            {
                case 0:
                    people.Insert(index, new DataComposition(new Person(-1)));
                    break;
                // The person on whom the player is must not be removed here. If the index hits
                // them, the default case runs a frame instead.
                case 1 when people[index] != person:
                    people.RemoveAt(index);
                    break;
                case 2:
                    // This may well be the person on whom the player is. The window then has to go
                    // with them to their new index.
                    var moved = people[index];
                    people.RemoveAt(index);
                    people.Insert(random.Next(people.Count), moved);
                    break;
                default:
                    game.RunFrame();
                    break;
            }

            game.RunFrame();
            var first = rowsInSight()[0].Data!;
            // The rows must show an unbroken stretch of the list, beginning with the entry in the
            // first row.
            Assert.Equal(people.Skip(people.IndexOf(first)).Take(rowsInSight().Count), rowsInSight().Select(static row => row.Data));
            Assert.Equal(
                Enumerable.Range(0, rowsInSight().Count).Select(row => game.Input.PointOf(rowsInSight()[0]).Y - (row * rowHeight)),
                rowsInSight().Select(row => game.Input.PointOf(row).Y));
            Assert.Equal(person, Assert.Single(rowsInSight(), static row => row.Button.IsSelected).Data);
            // Still the place from before the first change: the list moves around the chosen row,
            // not the row itself.
            Assert.Equal(place, game.Input.PointOf(chosen));
        }
    }

    [Fact]
    public void OneChangeAmongThousands_TouchesOneRow()
    {
        area.VerticalPosition = 0.49f;
        game.Settle();
        var row = rowsInSight()[4];
        var before = game.All<PersonRow>().Sum(static row => row.Changes);

        people[people.IndexOf(row.Data!)] = new DataComposition(new Person(-1));
        game.RunFrame();
        // Shifts the index of everyone, yet no row in sight gets other data. Only the replacement
        // above may count.
        people.Insert(0, new DataComposition(new Person(-2)));
        game.RunFrame();

        Assert.Equal(before + 1, game.All<PersonRow>().Sum(static row => row.Changes));
    }

    /// <summary>Enter must never mean a row that merely came to where the player was.</summary>
    [Fact]
    public void RowOnWhichThePlayerIs_StaysTheirs_HoweverFarTheyLook()
    {
        var row = rowsInSight()[3];
        game.Input.GoTo(row.Button);

        for (var i = 0; i < 10; i++)
        {
            area.VerticalPosition = i / 10f;
            game.RunFrame();
            // Ten entries go from below index 3, so the person keeps that index and people[3] is
            // the next one after they are removed.
            people.RemoveAt(10);
            game.RunFrame();
        }

        Assert.DoesNotContain(row, rowsInSight());
        // The row is out of sight but still exists and keeps the selection, instead of being used
        // for another entry.
        Assert.True(row.Button.IsSelected);
        Assert.Equal(3, row.Model!.Number);

        // Only the row itself can go. The next one takes its place.
        people.RemoveAt(people.IndexOf(row.Data!));
        game.RunFrame();
        Assert.Equal(people[3], row.Data);
    }

    [Fact]
    public void Pages_AreNotTurnedBehindADialog()
    {
        // A further context on top of the others stands for the dialog.
        EventSystem.Current!.GetComponentOrThrow<InputContextManager>().AddContext(new InputContext());
        game.Input.Press(Key.PageDown);
        Assert.Equal(0, rowsInSight()[0].Model!.Number);
    }

    [Fact]
    public void Pages_TakeThePlayerAlong_AndTabGoesOnFromThere()
    {
        game.Input.GoTo(rowsInSight()[2].Button);
        game.Input.Press(Key.PageDown);
        game.Input.Press(Key.PageDown);
        // A page is ten rows, so two of them lead from 2 to 22.
        Assert.Equal(22, selected());

        game.Input.Press(Key.Tab);
        Assert.Equal(23, selected());

        // Twelve steps from 23 are more than the window holds, so the list has to scroll along.
        for (var i = 0; i < 12; i++)
        {
            game.Input.Press(Key.DownArrow);
        }

        Assert.Equal(35, selected());
        game.Input.Press(Key.End);
        Assert.Equal(999, selected());

        int selected() => Assert.Single(rowsInSight(), static row => row.Button.IsSelected).Model!.Number;
    }

    /// <summary>Whoever uses a pointer is on none, but wants to see what they have chosen.</summary>
    [Fact]
    public void ChosenRow_StaysInSight()
    {
        var choice = new SelectedData(people[2]);
        // The grid finds the choice through the provider on its own object. Nothing is selected by
        // keys in this test.
        game.Find<SubscriptionProvider>("list").Data = new DataComposition(choice);
        var (row, place) = (rowsInSight()[2], game.Input.PointOf(rowsInSight()[2]));

        // Three windows full of new rows above the chosen one.
        for (var i = 0; i < 30; i++)
        {
            people.Insert(0, new DataComposition(new Person(-1)));
            game.RunFrame();
        }

        Assert.Equal((choice.Selected, place), (row.Data, game.Input.PointOf(row)));
    }

    /// <summary>Rows close up, make room, or change places. Nobody sees that so soon who is on their way to one.</summary>
    [Theory]
    [InlineData("the one above goes", 5)]
    [InlineData("another one comes", 5)]
    [InlineData("it goes to the end", 5)]
    [InlineData("it comes up to the first", 5)]
    [InlineData("it goes")]
    [InlineData("all become others", -1)]
    public void PressReachesTheRowThatLayThereAMomentAgo(string change, params int[] pressed)
    {
        // What goes out of sight while it is held is let go of for nothing.
        foreach (var pause in change == "it goes to the end" ? [1, 5] : new[] { 0, 1, 5 })
        {
            // New persons for each pause, as presses would otherwise add up from one round to the
            // next.
            people.Set(Enumerable.Range(0, 100).Select(static number => new DataComposition(new Person(number))).ToList());
            game.RunFrames(30);
            // The copy keeps those whom the change removes, so that a press which reached them is
            // still found.
            var (place, aimed, known) = (game.Input.PointOf(rowsInSight()[5]), people[5], people.ToList());
            game.Input.MoveMouse(place);

            if (pause == 0)
            {
                // Without a pause the button goes down before the change and up after it.
                // Otherwise the whole click comes after the change.
                game.Host.Devices.Press(PointerButton.Left);
                game.RunFrame();
                alter(change, aimed);
                game.RunFrame();
                game.Host.Devices.Release(PointerButton.Left);
                game.RunFrame();
            }
            else
            {
                alter(change, aimed);
                game.RunFrames(pause);
                // The click has to go to the row that lay there before the change, since only 1 or
                // 5 frames have passed.
                game.Input.ClickAtOnce(place);
            }

            // Union names each person once, first the former ones. When nobody of the old list is
            // left in that place, either no one or the new -1 is expected.
            Assert.Equal(
                pressed,
                known.Union(people).Select(static one => one.GetOne<Person>()).Where(static one => one.Presses > 0).Select(static one => one.Number));

            // By now everybody sees what lies there.
            game.RunFrames(30);
            // Now the row nearest to that place is the one that counts, whoever lay there earlier.
            var now = rowsInSight().MinBy(row => Vector2.Distance(game.Input.PointOf(row), place))!.Model!;
            var before = now.Presses;
            game.Input.Click(place);
            Assert.Equal(before + 1, now.Presses);
        }
    }

    /// <summary>There the list itself is what they press.</summary>
    [Fact]
    public void PressReachesTheRowThatLayThereAMomentAgo_WhereRowsHaveNoControls()
    {
        game.Write("Line", $"<Template size='300 {rowHeight}'><SubscriptionProvider/><MarkedRow/></Template>");
        var lines = game.Build<Canvas>(
            """
            <Canvas/>
            <Object anchor="top right" size="400 400">
              <ScrollArea content="@content"/><ScrollGrid template="Line" spacing="0"/>
              <Object><Clip/><Object id="content" anchor="top fill" height="100"/></Object>
            </Object>
            """).Object.GetComponentInChildren<ScrollGrid>()!;
        lines.Model = people;
        lines.OnChosen.AddListener(choose);
        game.Settle();
        // MarkedRow gives the row its index, by which the test finds where the sixth entry lies.
        var (aimed, place) = (people[5], game.Input.PointOf(game.All<MarkedRow>().First(static row => row.Index == 5)));
        people.RemoveAt(2);
        game.RunFrames(2);
        game.Input.ClickAtOnce(place);
        // Removing index 2 moved the row up by one, but the click at its old place still reports
        // it.
        Assert.Equal(aimed, chosen);
    }

    [Fact]
    public void WhatElseIsInTheList_StandsBehindTheLastRow()
    {
        var last = game.Find<Transform>("New");
        people.Set(people.Take(3).ToList());
        game.Settle();
        // The extra object follows directly below the third row, one row height down.
        Assert.Equal(game.Input.PointOf(rowsInSight()[2]) - new Vector2(0, rowHeight), game.Input.PointOf(last));
        Assert.Equal(last, last.Parent!.Children[^1]);
        Assert.False(game.Find<Transform>("nothing").Object.ActiveSelf);

        last.Parent.Find("Hidden")!.Object.SetActive(true);
        game.Settle();
        // "Hidden" comes before "New" in the markup, so it takes the place behind the last row and
        // pushes the other one further down.
        Assert.Equal(game.Input.PointOf(rowsInSight()[2]) - new Vector2(0, 2 * rowHeight), game.Input.PointOf(last));

        people.Clear();
        game.Settle();
        Assert.Empty(rowsInSight());
        Assert.True(game.Find<Transform>("nothing").Object.ActiveSelf);
    }

    private void choose(object item) => chosen = item;

    /// <summary>
    /// Makes one of the named changes. For "it goes to the end" the aimed entry is removed and
    /// added again at index 99 of the 99 left; for "it comes up to the first" at index 0. For
    /// "another one comes" nothing is removed, so the aimed one is still in the list and a new
    /// person is put at index 0 instead.
    /// </summary>
    private void alter(string change, DataComposition aimed)
    {
        if (change == "all become others")
        {
            people.Set(people.Select(static _ => new DataComposition(new Person(-1))).ToList());
            return;
        }

        if (change != "another one comes")
        {
            people.Remove(change == "the one above goes" ? people[2] : aimed);
        }

        if (change is not ("it goes" or "the one above goes"))
        {
            people.Insert(change == "it goes to the end" ? people.Count : 0, people.Contains(aimed) ? new DataComposition(new Person(-1)) : aimed);
        }
    }

    /// <summary>From above to below.</summary>
    private List<PersonRow> rowsInSight()
    {
        // A row counts as in sight when its point lies within the window, even if part of it is
        // cut off. Screen y grows upwards, so the largest comes first.
        var window = ScreenPoints.AreaOf(area.Viewport!);
        return [.. game.All<PersonRow>()
            .Where(row => row.ActiveAndEnabled && game.Input.PointOf(row).Y > window.YMin && game.Input.PointOf(row).Y < window.YMax)
            .OrderByDescending(row => game.Input.PointOf(row).Y)];
    }

    private sealed class Person(int number) : DataComponent
    {
        public int Number { get; } = number;

        /// <summary>
        /// Kept with the person and not with the row, because a row may show someone else later.
        /// </summary>
        public int Presses { get; set; }
    }

    private sealed class MarkedRow : MonoListItem;

    private sealed class PersonRow : Subscriber<Person>
    {
        public int Changes { get; private set; }

        public Button Button => GetComponent<Button>()!;

        /// <summary>
        /// Counts for whoever the row shows at the moment of the press, so a row without a model
        /// must not be pressed.
        /// </summary>
        public void Press() => Model!.Presses++;

        /// <summary>
        /// Each call means that the row was given something to show, which is the work that the
        /// tests want to keep small.
        /// </summary>
        protected override void dataChanged() => Changes++;
    }
}
