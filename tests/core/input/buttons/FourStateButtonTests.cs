/*
 * Drives a four-state button with simulated mouse, touch and focus input, and compares its looks
 * and events with a script. The fixture puts the button and a press behaviour on the card of a
 * press screen. Steps go to the simulated devices, the next frame processes them, and the test
 * then notes the state. Further tests replace the press behaviour by a repeating one and build a
 * toggle out of two buttons.
 */
using vrk.core.input.buttons;
using vrk.core.tests.input.presses;
using vrk.engine.host;
using vrk.testing;

namespace vrk.core.tests.input.buttons;

public sealed class FourStateButtonTests : IDisposable
{
    private readonly PressScreen screen = new();
    private readonly FourStateButton button;
    /// <summary>
    /// Receives events and states alike. Events come during the frame and the state is added after
    /// it, so "Clicked Over" is the outcome of a single step.
    /// </summary>
    private readonly List<string> heard = [];

    public FourStateButtonTests()
    {
        button = screen.Card.Object.AddComponent<FourStateButton>();
        screen.Card.Object.AddComponent<FourStatePressBehavior>();
        button.AddListener<ButtonPressEvent>(hear);
        screen.Game.RunFrame();
    }

    public void Dispose() => screen.Dispose();

    /// <summary>What the player does, then after each frame how the button looks, and what it has raised.</summary>
    [Theory]
    [InlineData("press|release|", "Down Clicked Over")]
    [InlineData("press|wait|release|", "Down Down Clicked Over")]
    [InlineData("press|leave|return|release|", "Down Up Down Clicked Over")]
    [InlineData("press|leave|release|return|", "Down Up Up Over")]
    [InlineData("press|other window|", "Down Up")]
    [InlineData("press|hide|show|release|", "Down Up Over Over")]
    [InlineData("disable|press|release|", "Disabled Disabled Failed Disabled")]
    [InlineData("press|disable|release|enable|", "Down Disabled Failed Disabled Over")]
    [InlineData("right|", "Over")]
    [InlineData("leave|touch|touch again|lift again|lift|", "Up Down Down Down Clicked Up")]
    [InlineData("leave|touch|wait|touch again|lift again|lift|", "Up Down Down Down Clicked Up Up")]
    [InlineData("leave|touch|wait|touch beside|lift|", "Up Down Down Down Up")]
    public void ClicksWhatBeginsAndEndsOnIt_HoweverLongItTakes(string steps, string expected)
    {
        foreach (var step in steps.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            act(step);
            screen.Game.RunFrame(step == "wait" ? 5 : HeadlessGame.FrameTime);
            heard.Add($"{button.State}");
        }

        Assert.Equal(expected, string.Join(' ', heard));
    }

    /// <summary>Half a second after the first click comes the next, and then four in a second. Letting go clicks nothing.</summary>
    [Fact]
    public void HeldArrow_ClicksAgainAndAgain()
    {
        // The old behaviour has to go at once, or both would answer the same press.
        screen.Card.Object.GetComponent<FourStatePressBehavior>()!.DestroyNow();
        screen.Card.Object.AddComponent<FourStateRepeaterPressBehavior>();
        screen.Game.RunFrame();
        act("press");

        // Frames of 0.26 seconds just exceed a quarter. Counted from the first click they end at
        // 0.26, 0.52, 0.78 and 1.04, while repeats are due at 0.5, 0.75 and 1, hence one frame
        // without a new click.
        foreach (var expected in (int[])[1, 1, 2, 3, 4])
        {
            screen.Game.RunFrame(0.26);
            Assert.Equal(expected, heard.Count);
        }

        act("release");
        screen.Game.RunFrames(2);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void Toggle_LooksLikeOneOfTwoButtons()
    {
        var toggle = screen.Game.Build<FourStateToggleButton>("""
            <FourStateToggleButton/><ToggleAsTwoFourStates selectedButton="@on" unselectedButton="@off"/>
            <Object name="on"><FourStateButton id="on"/></Object><Object name="off"><FourStateButton id="off"/></Object>
            """);
        var (on, off) = (screen.Game.Find<FourStateButton>("on"), screen.Game.Find<FourStateButton>("off"));
        screen.Game.RunFrame();
        // Of the two buttons only the one matching the selection is active, at first the
        // unselected one.
        Assert.Equal((false, true), (on.Object.ActiveSelf, off.Object.ActiveSelf));

        toggle.Selected = true;
        toggle.SetIsOver(true);
        screen.Game.RunFrame();
        // Hovering is set on the toggle, but it is the visible button that has to show it.
        Assert.Equal((true, false, ButtonStates.Over), (on.Object.ActiveSelf, off.Object.ActiveSelf, on.State));
        toggle.ButtonEnabled = false;
        screen.Game.RunFrame();
        Assert.Equal(ButtonStates.Disabled, on.State);
    }

    private void act(string step)
    {
        var devices = screen.Game.Host.Devices;

        // A step without a case changes nothing, as "wait" does on purpose; a misspelt one would
        // pass unnoticed in the same way.
        switch (step)
        {
            case "press": devices.Press(PointerButton.Left); break;
            case "right": devices.Press(PointerButton.Right); break;
            case "release": devices.Release(PointerButton.Left); break;
            case "leave": devices.MoveMouse(new Vector2(5, 5)); break;
            case "return": devices.MoveMouse(PressScreen.OnCard); break;
            case "other window": devices.SetFocus(false); break;
            case "hide": screen.Card.Object.SetActive(false); break;
            case "show": screen.Card.Object.SetActive(true); break;
            case "enable": button.ButtonEnabled = true; break;
            case "disable": button.ButtonEnabled = false; break;
            case "touch": devices.Touch(1, TouchPhase.Began, PressScreen.OnCard); break;
            case "touch again": devices.Touch(2, TouchPhase.Began, PressScreen.OnCard); break;
            case "touch beside": devices.Touch(2, TouchPhase.Began, new Vector2(5, 5)); break;
            case "lift": devices.Touch(1, TouchPhase.Ended, PressScreen.OnCard); break;
            case "lift again": devices.Touch(2, TouchPhase.Ended, PressScreen.OnCard); break;
        }
    }

    /// <summary>
    /// The listener is registered for the base event and so hears both outcomes. Whatever is not a
    /// click is noted as failed.
    /// </summary>
    private void hear(ButtonPressEvent raised) => heard.Add(raised is ButtonClickedEvent ? "Clicked" : "Failed");
}
