/*
 * Checks views built from markup that react to the kind of device in use or to an input being
 * held. Each test builds a canvas, feeds mouse, gamepad or keys through the screen, and then reads
 * the state of the objects the views control. A local function reads that state, so one sequence
 * of input can serve several views.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.modules;

/// <summary>What looks and acts otherwise by what the player uses.</summary>
public sealed class InputViewTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData("<ActivateOnInputModuleType inputModuleType='Gamepad' objectsToActivate='@shown'/>")]
    [InlineData("<EventsForInputModuleActivation inputModuleType='Gamepad' onModuleActiveStateChange='@shown.SetActive'/>")]
    [InlineData("<Object name='other'><Panel id='panel'/><ImageEnabledOnInputModuleType inputModuleType='Gamepad'/></Object>")]
    [InlineData("<Object name='other'><Button id='button'/><SetInteractableOnInputModuleType inputModuleType='Gamepad'/></Object>")]
    public void View_FollowsTheDevice(string view)
    {
        screen.Game.Build<Canvas>($"<Canvas/><Object id='shown' name='shown'/><Object size='20 20'><Button/></Object>{view}");
        // The mouse comes first, so that the gamepad below is a change of device. Going back to
        // the mouse afterwards shows that the view follows in both directions.
        screen.Input.MoveMouse(5, 5);
        Assert.False(isOn());

        screen.Input.Press(GamepadButton.Up);
        Assert.True(isOn());

        screen.Input.MoveMouse(50, 5);
        Assert.False(isOn());

        // Each view shows its state elsewhere: in a button that can be used, a panel that is
        // drawn, or an object that is active. The choice goes by the text of the case alone, so
        // the plain button in the common layout doesn't disturb it.
        bool isOn() =>
            view.Contains("Button", StringComparison.Ordinal) ? screen.Game.Find<Button>("other").Interactable
            : view.Contains("Panel", StringComparison.Ordinal) ? screen.Game.Find<Panel>("other").Enabled
            : screen.Game.Find<Transform>("shown").Object.ActiveSelf;
    }

    /// <summary>Both listen to "Submit": the first is a switch, the second counts only on its control and ends when the player leaves that.</summary>
    [Fact]
    public void HeldInput_TellsItsBeginningAndItsEnd()
    {
        screen.Game.Build<Canvas>(
            """
            <Canvas/>
            <Object id="switched" name="switched" active="false"/><Object id="held" name="held" active="false"/>
            <EventsForButtonAsToggle inputID="Submit" onToggle="@switched.SetActive"/>
            <Object name="one" anchor="left" size="100 50"><Selectable/><EventsForButtonPressInput inputID="Submit" mustBeSelected="true" onInputPressedChange="@held.SetActive"/></Object>
            <Object name="two" anchor="right" size="100 50"><Selectable/></Object>
            """);
        var (one, two) = (screen.Game.Find<Selectable>("one"), screen.Game.Find<Selectable>("two"));
        screen.Input.GoTo(two);
        hold(isDown: true);
        // The held input is bound to "one", so a press on "two" turns just the switch.
        Assert.Equal("switched", on());
        hold(isDown: false);

        screen.Input.GoTo(one);
        hold(isDown: true);
        // The second press turns the switch off again. Letting go in between did not turn it, or
        // both names would be here.
        Assert.Equal("held", on());
        hold(isDown: false);
        Assert.Equal("", on());

        hold(isDown: true);
        // The key stays down while the selection moves away. That ends the held input without a
        // release, and the switch, turned on by this third press, stays on.
        screen.Events.Select(two.Object);
        screen.Game.RunFrame();
        Assert.Equal("switched", on());

        void hold(bool isDown)
        {
            if (isDown)
            {
                screen.Host.Devices.Press(Key.Return);
            }
            else
            {
                screen.Host.Devices.Release(Key.Return);
            }

            // A press or release is noticed when a frame runs.
            screen.Game.RunFrame();
        }

        string on() => string.Join(' ', ((string[])["switched", "held"]).Where(name => screen.Game.Find<Transform>(name).Object.ActiveSelf));
    }
}
