/*
 * Checks when tooltips come and go, what they say and where they lie, for mouse, touch, keyboard
 * and gamepad. Each test first calls open, which brings up the page, then moves to a control by
 * name and reads the tooltip through shown. Time passes only in the frames that a test runs, so
 * the numbers of frames are part of what is tested.
 */
using vrk.core.ui.space;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Plays the page of test/Toolkit on which everything has a tooltip.</summary>
public sealed class TooltipTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Tooltip_ComesAfterAMoment_AndNotAgainAfterAClick()
    {
        open();
        game.Host.Devices.MoveMouse(game.Input.PointOf(control("TopLeft")));
        // After 6 frames nothing may be shown, and after 10 the tooltip has to be there, so its
        // delay must end in between.
        game.RunFrames(6);
        Assert.Null(shown());
        game.RunFrames(4);
        Assert.Equal("Lies beside its button.", shown());

        // The pointer rests meanwhile: an open tooltip has to follow its source within a frame.
        game.Find<StringTooltipSource>("TopLeft").TooltipString = "Something else.";
        game.RunFrame();
        Assert.Equal("Something else.", shown());

        // The click takes the tooltip away although the pointer stays. It comes back below only
        // after the pointer has been on another control.
        game.Input.Click(control("TopLeft"));
        game.RunFrames(20);
        Assert.Null(shown());

        pointAt("TopRight");
        Assert.StartsWith("<b>No room on the right", shown());
        pointAt("TopLeft");
        Assert.Equal("Something else.", shown());
    }

    [Fact]
    public void RestingFinger_ReadsWhatAButtonDoes_AndDoesNotPressIt()
    {
        open();
        var (place, clicks) = (game.Input.PointOf(control("TopLeft")), 0);
        game.Find<Button>("TopLeft").OnClick.AddListener(() => clicks++);
        // The finger rests for 20 frames, long enough for the tooltip, and lifting it then must
        // not count as a click. The short touch at the end proves that the button and its listener
        // do work.
        game.Host.Devices.Touch(0, TouchPhase.Began, place);
        game.RunFrames(20);
        Assert.Equal("Lies beside its button.", shown());

        game.Host.Devices.Touch(0, TouchPhase.Ended, place);
        game.RunFrames(20);
        Assert.Equal(0, clicks);
        game.Input.Touch(place);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void InnermostThing_Counts_FromWhereverThePointerComes()
    {
        open();
        pointAt("Star");
        Assert.Equal("Only this button.", shown());

        var row = game.Input.PointOf(control("Row"));
        // From the inner control out to the row, then back in again, since the result must not
        // depend on the direction.
        game.Input.MoveMouse(row);
        game.RunFrames(20);
        Assert.Equal("The whole row.", shown());

        pointAt("Star");
        Assert.Equal("Only this button.", shown());
    }

    [Fact]
    public void GreyControl_SaysWhy_UntilItCanBeUsed()
    {
        open();
        pointAt("Play");
        Assert.Equal("<b>Not yet</b>\nLearn the rules first.", shown());

        // Unlike on TopLeft, a click leaves the tooltip standing here, as the control can't be
        // used yet.
        game.Input.Click(control("Play"));
        game.RunFrames(20);
        Assert.Equal("<b>Not yet</b>\nLearn the rules first.", shown());

        // Switched in code, so that the pointer stays on the button and the text has to change
        // beneath it.
        game.Find<Toggle>("Rules").IsOn = true;
        game.RunFrame();
        Assert.Equal("Begins a match.", shown());
    }

    [Theory]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void GreyControl_SaysWhy_WhenKeysComeToIt(string device)
    {
        open();
        new Player(game, device).GoTo(control("Play"));
        game.RunFrames(20);
        Assert.Equal("<b>Not yet</b>\nLearn the rules first.", shown());
    }

    [Theory]
    [InlineData(800, 600)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Tooltip_LiesOnTheScreen_AndNotOverItsControl(int width, int height)
    {
        // Set before the page opens, so that it is laid out for this size from the start.
        game.Host.Screen.Size = new Vector2(width, height);
        open();

        foreach (var name in (string[])["TopLeft", "TopRight", "BottomLeft", "BottomRight", "Wide"])
        {
            pointAt(name);
            var tooltip = ScreenRect.FromRectTransform((RectTransform)game.Find<StringTooltip>("TooltipArea").Transform, null);
            var thing = ScreenRect.FromRectTransform((RectTransform)control(name).Transform, null);
            Assert.False(ScreenRect.Intersects(tooltip, thing), $"{name}: {tooltip} lies over {thing}.");
            // A tenth is allowed for rounding: in a window 800 wide, a right edge at 800.1 still
            // passes.
            Assert.True(tooltip is { Left: >= -0.1f, Bottom: >= -0.1f } && tooltip.Right <= width + 0.1f && tooltip.Top <= height + 0.1f, $"{name}: {tooltip}");
        }
    }

    /// <summary>
    /// The tab has to be on before anything is pointed at, since the controls belong to its page,
    /// and they must have settled before their places are read.
    /// </summary>
    private void open()
    {
        game.Open("test/Toolkit");
        game.Find<Toggle>("tooltipsTab").IsOn = true;
        game.Settle();
    }

    private Selectable control(string name) => game.Find<Selectable>(name);

    /// <summary>
    /// Twenty frames outlast the delay, which is over after ten.
    /// </summary>
    private void pointAt(string name)
    {
        game.Input.MoveMouse(game.Input.PointOf(control(name)));
        game.RunFrames(20);
    }

    /// <summary>
    /// Null if there is no text in the tooltip's area, which is how the tests tell that none is up.
    /// </summary>
    private string? shown() => game.Texts("TooltipArea").FirstOrDefault();
}
