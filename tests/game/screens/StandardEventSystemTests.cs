/*
 * Opens two scenes in one game and checks that the event system of the first, with the input
 * context added to it there, still serves the second, and that a gamepad's trigger arrives as held
 * input.
 */
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>The player's input, as every scene has it.</summary>
public sealed class StandardEventSystemTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneInput_IsKeptFromSceneToScene()
    {
        game.Open("gallery");
        var events = EventSystem.Current!;
        var dialog = new InputContext();
        events.Object.GetComponent<InputContextManager>()!.AddContext(dialog);

        game.Open("test/Controls");

        // Single also fails if the second scene has put another event system beside the first.
        Assert.Equal(events, Assert.Single(game.All<EventSystem>()));
        Assert.Equal(dialog, game.Find<InputContextManager>().ActiveContext);
        game.Input.Tilt(GamepadAxis.LeftTrigger, 1);
        Assert.True(game.Engine.Input["Moz"].IsHeld);
    }
}
