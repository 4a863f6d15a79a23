/*
 * Drives an event system without a server to check how selection, input contexts and the window's
 * focus act on each other. The constructor builds it with LockInputOnLoseFocus, adds one button
 * and selects that with Tab, so each test begins with start selected. The tests then change
 * something, run a few frames and look at which control is selected or how often it was clicked.
 */
using vantrel.data;
using vrk.core.data;
using vrk.core.input.contexts;
using vrk.core.input.navigation;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vantrel.tests.input;

/// <summary>What screens add to the input for the sake of those who use keys or a gamepad, and of other windows.</summary>
public sealed class InputBehaviourTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Button start;

    public InputBehaviourTests()
    {
        game.Build<EventSystem>(HeadlessGame.EventParts + "<LockInputOnLoseFocus/>");
        game.AddService<CommandExecutor>();
        start = game.Add<Button>("start");
        game.Input.Press(Key.Tab);
        Assert.True(start.IsSelected);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ControlThatIsToBeSelected_IsOnceItCanBeUsed()
    {
        var data = new SelectableData { AutoSelect = true };
        var button = game.Build<Button>("<SubscriptionProvider/><Button interactable='false'/><AutoSelectWhenReady/>");
        button.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(data);
        game.RunFrames(5);
        // A button that can't be used yet takes nothing away from start, and AutoSelect stays true
        // as a wish still open. Once the button is selected the flag turns false, so the wish is
        // granted once.
        Assert.Equal((true, true), (start.IsSelected, data.AutoSelect));

        button.Interactable = true;
        game.RunFrames(2);
        Assert.Equal((true, false), (button.IsSelected, data.AutoSelect));
    }

    /// <summary>
    /// After 2 more frames the rows are still in time, and "second" is selected because the filter
    /// turns "first" down. After 200 the wait has been given up, and the selection stays on start.
    /// </summary>
    [Theory]
    [InlineData(2, "second")]
    [InlineData(200, "start")]
    public void NewRows_AreWaitedFor_ButNotForEver(int frames, string expected)
    {
        var list = game.Add<VersionedParentTransform>();
        var contexts = game.Find<InputContextManager>();
        game.RunFrame();
        CommandUtil.Execute(new SelectFirstAfterHeirarchyUpdate(list, static control => control.Name != "first"));
        game.RunFrames(2);
        // The wait holds back global input through a context of its own. That context must be gone
        // in both cases, or the keys would stay blocked.
        Assert.True(contexts.ActiveContext is { SuppressGlobalInput: true });

        game.RunFrames(frames);
        game.Add<Button>("first", list.Transform);
        game.Add<Button>("second", list.Transform);
        game.RunFrames(3);
        Assert.Equal((null, expected), (contexts.ActiveContext, EventSystem.Current!.Selected!.Name));
    }

    /// <summary>Gamepads are heard whichever window is in front. One that only flashes up changes nothing.</summary>
    [Fact]
    public void BehindAnotherWindow_NothingIsUsed()
    {
        var clicks = 0;
        start.OnClick.AddListener(() => clicks++);

        // Away for one frame, the window has its focus back before the button is pressed, so
        // clicks goes from 0 to 1. Away for five, it is still behind when the button is pressed,
        // and clicks stays at 1. The count carries over from round to round, so their order
        // matters.
        foreach (var (awayFor, expected) in new[] { (1, 1), (5, 1) })
        {
            game.Host.Devices.SetFocus(false);
            game.RunFrames(awayFor);

            if (awayFor == 1)
            {
                game.Host.Devices.SetFocus(true);
            }

            game.RunFrames(3);
            game.Input.Press(GamepadButton.South);
            Assert.Equal(expected, clicks);
        }

        game.Host.Devices.SetFocus(true);
        game.RunFrames(3);
        game.Input.Press(GamepadButton.South);
        Assert.Equal(2, clicks);
    }
}
