/*
 * Moves and presses the pointer over named objects of a running game and compares the name of the
 * window's pointer picture with the expected one. The constructor opens the page, switches it by a
 * click on the text "Fields" and parks the pointer at (1, 1), where the tests begin. A button that
 * has to stay down is pressed through game.Host.Devices, and a frame is run before the result is
 * read.
 */
using vantrel.ui.cursor;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui.cursor;

/// <summary>Plays with the things on the page of test/Toolkit that tell the pointer what it can do.</summary>
public sealed class CursorTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public CursorTests()
    {
        game.Open("test/Toolkit");
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Fields"));
        game.Input.MoveMouse(1, 1);
    }

    /// <summary>
    /// Gives "system" where the window has no picture that exists, so a plain string comparison
    /// covers both cases.
    /// </summary>
    private string pointer => game.Host.Window.Pointer is var picture && picture.Exists() ? picture.Name : "system";

    public void Dispose() => game.Dispose();

    [Fact]
    public void Pointer_SaysWhatCanBeUsedOrIsPressed()
    {
        Assert.Equal("system", pointer);
        game.Input.MoveMouse(pointOf("Open"));
        Assert.Equal("pointers/use", pointer);

        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        Assert.Equal("pointers/press", pointer);

        // Let go over nothing: what was pressed before doesn't come back.
        game.Input.MoveMouse(1, 1);
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();
        Assert.Equal("system", pointer);

        game.Input.MoveMouse(pointOf("Closed"));
        Assert.Equal("system", pointer);
    }

    /// <summary>As when the match asks something else, or a deck is just being saved.</summary>
    [Fact]
    public void Pointer_ThatRests_SaysWhatHasChangedUnderIt()
    {
        var button = game.Find<Selectable>("Open");
        game.Input.MoveMouse(pointOf("Open"));

        // The pointer isn't moved in here, so only the change of Interactable can bring about the
        // new picture.
        foreach (var (canBePressed, expected) in ((bool, string)[])[(false, "system"), (true, "pointers/use")])
        {
            button.Interactable = canBePressed;
            game.RunFrames(2);
            Assert.Equal(expected, pointer);
        }
    }

    [Fact]
    public void Pointer_HoldsWhatIsDraggedUntilItIsLetGo()
    {
        game.Input.MoveMouse(pointOf("Chart"));
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        // Resting on "Open" would give "pointers/use"; the drag begun on "Chart" has to win over
        // it.
        game.Input.MoveMouse(pointOf("Open"));
        Assert.Equal("pointers/drag", pointer);

        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();
        Assert.Equal("system", pointer);
    }

    [Fact]
    public void Pointer_IsTheSystemsAgain_WhenWhatItWasOverGoes()
    {
        game.Input.MoveMouse(pointOf("Open"));
        // No frame runs before the check: the picture has to go as soon as the component is
        // disabled.
        game.Find<CursorOnHover>("Open").Enabled = false;
        Assert.Equal("system", pointer);

        game.Find<CursorController>().StartDrag();
        game.Open("test/Texts");
        Assert.Equal("system", pointer);
    }

    private Vector2 pointOf(string name) => game.Input.PointOf(game.Find<Transform>(name));
}
