/*
 * Builds small screens from markup, presses Escape, which triggers the input named Cancel, and
 * checks what the bound component did to its button or toggle. Outcomes are read from the scene:
 * click, success and failure events each activate an object that starts inactive, while the toggle
 * is read directly. Each test lets two frames run between building its scene and pressing keys.
 */
using vrk.core.input.contexts;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.contexts;

/// <summary>Keys that use a control wherever the player is.</summary>
public sealed class InputFunctionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the controls or contexts of
    /// another.
    /// </summary>
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// The expected text also shows what must not happen: "failed" alone means that the button was
    /// not clicked either. A costly button fails here although it is interactable.
    /// </summary>
    [Theory]
    [InlineData("", "", "clicked done")]
    [InlineData("interactable='false'", "", "failed")]
    [InlineData("interactable='false'", "ignoreInteractable='true'", "clicked done")]
    [InlineData("", "checkIfValidSelectable='true'", "clicked done")]
    [InlineData("consequence='costly'", "", "failed")]
    public void Key_ClicksAButton_IfThePlayerCould(string button, string function, string expected)
    {
        screen.Game.Build<Canvas>(
            $"""
            <Canvas/>
            <Object id="clicked" name="clicked" active="false"/><Object id="done" name="done" active="false"/><Object id="failed" name="failed" active="false"/>
            <Object name="other" anchor="left" size="100 50"><Button/></Object>
            <Object name="button" anchor="right" size="100 50"><Button id="button" {button} onClick="@clicked.SetActive(true)"/></Object>
            <TryClickButtonOnInput inputId="Cancel" button="@button" {function} onSuccessEvent="@done.SetActive(true)" onFailureEvent="@failed.SetActive(true)"/>
            """);
        screen.Game.RunFrames(2);
        screen.Input.Press(Key.Tab);
        screen.Input.Press(Key.Escape);
        Assert.Equal(expected, happened());
    }

    [Fact]
    public void KeyThatMayNotReachBehindADialog_FailsThere()
    {
        var button = screen.Add<Button>("button", 0, 0, 100, 50);
        var function = screen.Game.Build<TryClickButtonOnInput>(
            """
            <Object id="failed" name="failed" active="false"/>
            <Object name="own"><Button id="own"/></Object>
            <TryClickButtonOnInput inputId="Cancel" button="@own" checkIfValidSelectable="true" onFailureEvent="@failed.SetActive(true)"/>
            """);
        // The context lists only the other button, so "own" lies outside it and
        // checkIfValidSelectable turns the press into a failure.
        screen.Events.Object.GetComponent<InputContextManager>()!.AddContext(new InputContext([button]));
        screen.Game.RunFrames(2);
        screen.Input.Press(Key.Tab);
        screen.Input.Press(Key.Escape);
        Assert.True(function.Transform.Find("failed")!.Object.ActiveSelf);
    }

    [Fact]
    public void Key_SwitchesAToggle_AsLongAsItsFunctionIsThere()
    {
        var toggle = screen.Game.Build<Toggle>("<Toggle id='toggle'/><TryFlipToggleOnInput inputId='Cancel' toggle='@toggle'/>");
        var function = toggle.GetComponent<TryFlipToggleOnInput>()!;
        screen.Game.RunFrames(2);

        // The toggle keeps its state between rounds: the first press turns it on, the second finds
        // the function disabled and leaves it on, the third turns it off.
        foreach (var (isThere, expected) in new[] { (true, true), (false, true), (true, false) })
        {
            function.Enabled = isThere;
            screen.Game.RunFrames(2);
            screen.Input.Press(Key.Escape);
            Assert.Equal(expected, toggle.IsOn);
        }
    }

    /// <summary>
    /// Names come in the order of this array, not in the order of the events.
    /// </summary>
    private string happened() =>
        string.Join(' ', ((string[])["clicked", "done", "failed"]).Where(name => screen.Game.Find<Transform>(name).Object.ActiveSelf));
}
