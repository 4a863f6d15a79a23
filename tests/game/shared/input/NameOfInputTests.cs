using vantrel.input;
using vrk.core.input.modules;

namespace vantrel.tests.input;

public sealed class NameOfInputTests
{
    /// <summary>Hotkeys that are switched off do nothing, so no sign may lead anybody to them.</summary>
    [Fact]
    public void Sign_NamesWhatWorks()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Write("scenes/Signed",
            """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen"><Canvas/><Use template="ui/KeySign" anchor="center" input="ContinueNextAction" onGamepad="RT"/></Object>
            </Scene>
            """);
        game.Open("Signed");
        var input = game.Find<InputDetector>();
        input.HotkeysEnabled = true;
        Assert.Equal([], game.Texts());

        game.Input.Press(Key.RightArrow);
        Assert.Equal([Key.Space.GetLocalizedName().DisplayText], game.Texts());

        input.HotkeysEnabled = false;
        game.RunFrame();
        Assert.Equal([], game.Texts());

        game.Input.Press(GamepadButton.Right);
        Assert.Equal(["RT"], game.Texts());
    }
}
