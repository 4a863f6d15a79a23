using vantrel.input;
using vrk.engine.ui;

namespace vantrel.tests.input;

public sealed class GamepadRumbleTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly GamepadRumbleController controller;
    private int gamepad;

    public GamepadRumbleTests()
    {
        game.Open("test/Input");
        controller = game.Find<GamepadRumbleController>();
        use();
    }

    private float strength => game.Host.Devices.Vibrations.GetValueOrDefault(gamepad).Low;

    public void Dispose() => game.Dispose();

    /// <summary>The last one that began sets the strength until all are over.</summary>
    [Fact]
    public void Rumbles_Overlap()
    {
        var rumble = game.Find<GamepadRumble>();
        rumble.PlayLargeRumble();
        game.RunFrame(0.2);
        Assert.Equal(1, strength);

        rumble.PlaySmallRumble();
        game.RunFrame(0.3);
        game.RunFrame(0.3);
        Assert.Equal(0.25f, strength);
        game.RunFrame(0.3);
        Assert.Equal(0, strength);
    }

    [Fact]
    public void RumbleThatDidNotBegin_EndsNoOther()
    {
        Assert.True(controller.StartRumble(0.5f));
        game.Input.Click(5, 5);
        controller.RumbleOverTime(1, 0.1f);
        game.RunFrames(10);
        Assert.Equal(0.5f, strength);

        controller.StopRumble(clearAllRumbles: false);
        Assert.Equal(0, strength);
    }

    /// <summary>One that only lies there would rattle on the table at every hit.</summary>
    [Fact]
    public void GamepadOfWhoeverPlaysByKeys_IsStill()
    {
        game.Input.Press(Key.RightArrow);
        Assert.False(controller.StartRumble(1));
        Assert.Equal(0, strength);
    }

    /// <summary>Of two gamepads the one in the player's hands rumbles, from its first press on.</summary>
    [Fact]
    public void OtherGamepad_TakesOver()
    {
        game.Input.GoTo(game.Find<Button>("Rumble"));
        controller.StartRumble(0.5f);
        var first = gamepad;
        gamepad = game.Input.PlugGamepad();
        game.Input.Press(GamepadButton.South);
        Assert.Equal((0, 1), (game.Host.Devices.Vibrations[first].Low, strength));

        game.RunFrame(1);
        game.RunFrame();
        Assert.Equal(0, strength);
    }

    [Fact]
    public void NewScene_IsStill()
    {
        controller.StartRumble(1);
        game.Open("test/Controls");
        Assert.Equal(0, strength);
    }

    /// <summary>Plugs in a gamepad and goes on with it.</summary>
    private void use()
    {
        gamepad = game.Input.PlugGamepad();
        game.Input.Press(GamepadButton.Right);
    }
}
