/*
 * Follows two key signs through a change of device: they are empty until the player uses one, then
 * show key names, then gamepad names. The scene comes from real templates, and the texts are read
 * in the order of the signs.
 */
using vantrel.input;
using vrk.core.input.modules;

namespace vantrel.tests.input;

public sealed class NameOfInputTests
{
    /// <summary>No sign may lead to a hotkey that is switched off, or name a key to whoever holds a gamepad.</summary>
    [Fact]
    public void Sign_NamesWhatWorks()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Write("scenes/Signed",
            """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen">
                <Canvas/><Use template="ui/KeySign" anchor="center" input="ContinueNextAction"/><Use template="ui/KeySign" anchor="top" input="OpenMessage"/>
              </Object>
            </Scene>
            """);
        game.Open("Signed");
        var input = game.Find<InputDetector>();
        input.HotkeysEnabled = true;
        Assert.Equal([], game.Texts());

        game.Input.Press(Key.RightArrow);
        // The name of the space key depends on the language, so it is looked up and not written
        // out.
        Assert.Equal([Key.Space.GetLocalizedName().DisplayText, "F2"], game.Texts());

        input.HotkeysEnabled = false;
        // The signs notice the switch only when a frame runs. F2 stays, so the switch does not
        // govern that sign.
        game.RunFrame();
        Assert.Equal(["F2"], game.Texts());

        game.Input.Press(GamepadButton.Right);
        // Only one of the two signs has something to show on a gamepad.
        Assert.Equal(["RT"], game.Texts());
    }
}
