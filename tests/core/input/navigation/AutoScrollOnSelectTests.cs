/*
 * Checks that selecting a control scrolls its list far enough to show the row around it, and that
 * this happens for a player who uses keys but not otherwise.
 */
using vrk.core.input.navigation;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.navigation;

public sealed class AutoScrollOnSelectTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>The button is a small part of its row, and its list shows two of ten rows.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WholeRow_ComesIntoSight_UnlessThePlayerPoints(bool usesKeys)
    {
        var area = screen.Add<ScrollArea>("area", 0, 0, 300, 200);
        area.Content = (RectTransform)screen.Add<Transparent>("content", 0, 0, 300, 1000, area).Transform;
        var row = screen.Add<Transparent>("row", 0, 500, 300, 100, area.Content);
        var button = screen.Add<Button>("button", 0, 0, 50, 20, row);
        button.Object.AddComponent<AutoScrollOnSelect>();

        if (usesKeys)
        {
            screen.Input.Press(Key.Tab);
            // Tab makes keys the device in use. Whatever it selected is dropped, so that the call
            // below is a new selection.
            screen.Events.Select(null);
        }

        button.Select();
        screen.Game.Settle();
        // The row ends at 500 + 100 = 600 and the area is 200 high, so 400 brings it in whole. The
        // button alone, which ends at 520, would need 320.
        Assert.Equal(usesKeys ? 400 : 0, area.Content.AnchoredPosition.Y, 0.5f);
    }
}
