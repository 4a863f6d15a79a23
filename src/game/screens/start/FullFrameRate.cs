namespace vantrel.start;

/// <summary>
/// Runs the game as fast as the screen while its object is active. Where the player waits for servers, each of their answers is
/// noticed a little sooner, and work that is done a little in each frame is over sooner.
/// </summary>
public sealed class FullFrameRate : Component
{
    private int before;

    protected override void OnEnabled() => (before, Engine.Current.Clock.TargetFrameRate) = (Engine.Current.Clock.TargetFrameRate, 0);

    protected override void OnDisabled() => Engine.Current.Clock.TargetFrameRate = before;
}
