/*
 * Checks that comparing the middles of controls, with FastAndRectless set, still leads along the
 * rows of a board whose controls are not quite level. The single test lays out the board, asks the
 * navigator for the neighbour in one direction and compares names, where null means that there is
 * none.
 */
using vrk.core.input.navigation;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.navigation;

/// <summary>A small board: a hand, two rows of few cards, and a button in the corner.</summary>
public sealed class RowsTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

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
        // All are 60 by 80, so middles differ as the corners do. From "mine" to "advanced" is 100
        // across and 25 up, which counts as sideways. From "advanced" to the corner is 340 across
        // but 265 up, too steep to be its neighbour on the right.
        foreach (var (name, x, y) in new[]
        {
            ("first card", 200, 500), ("last card", 500, 500), ("mine", 300, 300), ("advanced", 400, 275), ("theirs", 300, 60), ("corner", 740, 10),
        })
        {
            screen.Add<Button>(name, x, y, 60, 80);
        }

        var navigator = screen.Events.GetComponent<AxialSelectionNavigator>()!;
        navigator.FastAndRectless = true;
        var next = navigator.FindNeighbour(Selectable.All.Single(control => control.Name == from), way, Selectable.All);
        Assert.Equal(to, next.Exists() ? next.Name : null);
    }
}
