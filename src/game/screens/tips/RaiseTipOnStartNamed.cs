namespace vantrel.tips;

/// <summary>For a screen on which the player can read a tip.</summary>
public sealed class RaiseTipOnStartNamed : Component
{
    [Authored]
    private string namedTip = "NamedTip";

    protected override void OnStarted() => TipProvider.RaiseIfAny(namedTip);
}
