namespace vantrel.start;

/// <summary>
/// Runs the game as fast as the screen while its object is active. Where the player waits for servers, each of their answers is
/// noticed a little sooner, and work that is done a little in each frame is over sooner.
/// </summary>
public sealed class FullFrameRate : Component
{
    protected override void OnEnabled() => Engine.Current.Clock.FullRateUsers++;

    protected override void OnDisabled() => Engine.Current.Clock.FullRateUsers--;
}
