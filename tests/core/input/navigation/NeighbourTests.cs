/*
 * Checks which control an arrow key leads to from a given one. Each test places controls on the
 * screen, takes the navigator from the event system and asks it directly for the neighbour, with
 * no keys pressed and no frames run. Places count from the top left, so a larger y lies lower. Two
 * settings of the navigator, FollowsRows and FastAndRectless, change how candidates are compared,
 * and the tests that touch neither check what it does as it comes.
 */
using vrk.core.input.navigation;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.navigation;

public sealed class NeighbourTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Controls share a row when their heights overlap enough, not when they are level: "mine"
    /// spans 300 to 380 and "advanced" 275 to 355, so the way up from "mine" passes over "advanced"
    /// to "theirs". The corner is to the right of "advanced" too, but in another row, so there is
    /// no neighbour there.
    /// </summary>
    [Theory]
    [InlineData("last card", MoveDirection.Up, "advanced")]
    [InlineData("last card", MoveDirection.Right, null)]
    [InlineData("first card", MoveDirection.Up, "mine")]
    [InlineData("mine", MoveDirection.Up, "theirs")]
    [InlineData("mine", MoveDirection.Right, "advanced")]
    [InlineData("advanced", MoveDirection.Right, null)]
    [InlineData("advanced", MoveDirection.Down, "last card")]
    [InlineData("theirs", MoveDirection.Right, "corner")]
    [InlineData("corner", MoveDirection.Down, "advanced")]
    public void Keys_FollowRows(string from, MoveDirection way, string? to)
    {
        // A small board: a hand, two rows of few cards, and a button in the corner.
        foreach (var (name, x, y) in new[]
        {
            ("first card", 200, 500), ("last card", 500, 500), ("mine", 300, 300), ("advanced", 400, 275), ("theirs", 300, 60), ("corner", 740, 10),
        })
        {
            screen.Add<Button>(name, x, y, 60, 80);
        }

        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;
        navigator.FollowsRows = true;
        var next = navigator.FindNeighbour(Selectable.All.Single(control => control.Name == from), way, Selectable.All);
        Assert.Equal(to, next.Exists() ? next.Name : null);
    }

    [Theory]
    [InlineData(false, "wide")]
    [InlineData(true, "small")]
    public void Keys_CompareMiddlesOnlyWhereAsked(bool comparesMiddles, string to)
    {
        // By its edges the wide button lies straight below, 80 pixels down. By middles it is 240
        // across and 100 down, about 260 away, while the small one is 30 across and 200 down,
        // about 202 away.
        var source = screen.Add<Button>("source", 100, 100, 20, 20);
        screen.Add<Button>("wide", 0, 200, 700, 20);
        screen.Add<Button>("small", 130, 300, 20, 20);
        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;
        navigator.FastAndRectless = comparesMiddles;

        Assert.Equal(to, navigator.FindNeighbour(source, MoveDirection.Down, Selectable.All)!.Name);
    }

    /// <summary>The way up from the middle of the wide button leads between two of the row.</summary>
    [Theory]
    [InlineData("wide", MoveDirection.Up, "second")]
    [InlineData("third", MoveDirection.Down, "wide")]
    [InlineData("second", MoveDirection.Up, "far")]
    [InlineData("far", MoveDirection.Down, "second")]
    public void Keys_JumpOverNoRow(string from, MoveDirection way, string to)
    {
        // The middle of the wide button is at 200, in the gap between "second", which ends at 196,
        // and "third", which begins at 204. A search straight up through that gap would miss the
        // row and land on "far".
        foreach (var (name, x, y, width) in new[]
        {
            ("far", 0, 0, 400), ("first", 0, 100, 95), ("second", 101, 100, 95), ("third", 204, 100, 95), ("fourth", 305, 100, 95), ("wide", 0, 200, 400),
        })
        {
            screen.Add<Button>(name, x, y, width, 50);
        }

        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;
        Assert.Equal(to, navigator.FindNeighbour(Selectable.All.Single(control => control.Name == from), way, Selectable.All)!.Name);
    }

    /// <summary>To the sides, what lies so far off the way is no neighbour.</summary>
    [Theory]
    [InlineData(MoveDirection.Up, "right")]
    [InlineData(MoveDirection.Down, "below")]
    [InlineData(MoveDirection.Left, null)]
    public void NobodyIsStuck_AboveOrBelowAGap(MoveDirection way, string? to)
    {
        var source = screen.Add<Button>("source", 300, 200, 40, 40);

        // None of these shares a column with the source, which covers 300 to 340. Upwards "right"
        // is 20 pixels away and "left" 60. Downwards "below" is found even though it begins 210
        // pixels to the side. To the left, "left" is just 10 pixels aside, but it ends 60 above
        // the source and doesn't count.
        foreach (var (name, x, y) in new[] { ("left", 250, 100), ("right", 340, 140), ("below", 550, 260) })
        {
            screen.Add<Button>(name, x, y, 40, 40);
        }

        var next = screen.Events.GetComponent<AxialSelectionNavigator>()!.FindNeighbour(source, way, Selectable.All);
        Assert.Equal(to, next.Exists() ? next.Name : null);
    }

    /// <summary>A shade behind a dialog is a button as well. It doesn't stand between others.</summary>
    [Fact]
    public void WhatLiesBehind_ComesLast()
    {
        var source = screen.Add<Button>("source", 500, 100, 20, 20);
        screen.Add<Button>("shade", 0, 0, 800, 600);
        screen.Add<Button>("next", 500, 200, 20, 20);
        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;

        Assert.Equal("next", navigator.FindNeighbour(source, MoveDirection.Down, Selectable.All)!.Name);
        // With no other control on that side the shade is still found, so it is ranked last and
        // not left out.
        Assert.Equal("shade", navigator.FindNeighbour(source, MoveDirection.Left, Selectable.All)!.Name);
    }

    /// <summary>The other one throws away what was written above.</summary>
    [Theory]
    [InlineData(true, "send")]
    [InlineData(false, "cancel")]
    public void Keys_LeadFromAForm_ToItsMainButton(bool canBeSent, string to)
    {
        var field = screen.Add<InputField>("field", 0, 0, 400, 50);
        var foot = screen.Add<BeginsAtLast>("foot", 0, 100, 400, 50);
        // Cancel covers 100 to 240 and lies right under the middle of the field at 200, send
        // covers 250 to 400. Place alone would favour cancel, so reaching send depends on the kind
        // of foot they are in.
        var cancel = screen.Add<Button>("cancel", 100, 0, 140, 50, foot);
        screen.Add<Button>("send", 250, 0, 150, 50, foot).Interactable = canBeSent;
        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;

        Assert.Equal(to, navigator.FindNeighbour(field, MoveDirection.Down, Selectable.All)!.Name);
        // A button that can't be used is no neighbour from the side either, so nothing is to the
        // right of cancel then.
        Assert.Equal(canBeSent, navigator.FindNeighbour(cancel, MoveDirection.Right, Selectable.All).Exists());
    }

    /// <summary>A switch is seen at the end of its words. The words of others lie on the left of that, but no other control.</summary>
    [Theory]
    [InlineData(MoveDirection.Left, null)]
    [InlineData(MoveDirection.Right, "beside")]
    [InlineData(MoveDirection.Down, "next")]
    public void SwitchWithLongWords_HasNoNeighbourInThem(MoveDirection way, string? to)
    {
        var source = screen.Add<Toggle>("switch", 0, 100, 400, 40);
        var track = screen.Add<Panel>("track", 340, 0, 60, 40, source);
        // Directions are measured from the track at the right end, 340 to 400, instead of from the
        // whole width of the switch.
        source.Object.AddComponent<AdvancedSelectableNavigation>().SourceSelectionCenter = track.Transform;

        // "before" and "next" begin at the same left edge as the source, so their middles at 200
        // are left of the track's at 370. Even so, the arrow to the left must not lead to them.
        foreach (var (name, x, y) in new[] { ("before", 0, 50), ("next", 0, 150), ("beside", 410, 100) })
        {
            screen.Add<Toggle>(name, x, y, 400, 40);
        }

        var next = screen.Events.GetComponent<AxialSelectionNavigator>()!.FindNeighbour(source, way, Selectable.All);
        Assert.Equal(to, next.Exists() ? next.Name : null);
    }
}
