using vantrel.match.guidance.events;
using vrk.core.match;

namespace vantrel.match.guidance.triggers;

/// <summary>The player takes back what they have begun.</summary>
public sealed class CancelClickTrigger(string? phase = null) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is CancelClick click && isIn(click.Phase, phase);

    /// <summary>Whether something is awaited now that is awaited in a phase, or in all of them.</summary>
    internal static bool isIn(string? awaited, string? phase) => string.IsNullOrEmpty(awaited) || awaited == phase;
}

/// <summary>The player goes on with what they have chosen, or passes.</summary>
public sealed class ConfirmClickTrigger(string? phase = null) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is ContinueClick click && CancelClickTrigger.isIn(click.Phase, phase);
}

/// <summary>The player ends their turn.</summary>
public sealed class PassClickTrigger(string? phase = null) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is EndTurnClick click && CancelClickTrigger.isIn(click.Phase, phase);
}

/// <summary>The turn has gone to the other player.</summary>
public sealed class PlayerSwapTrigger : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is PlayerSwapEvent;
}

/// <summary>The player keeps their first hand.</summary>
public sealed class VantrelMulliganPassTrigger : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is MulliganPass;
}

/// <summary>The player looks at a card in large.</summary>
public sealed class ZoomTrigger(EntityID entityID) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is ZoomEntity zoom && (zoom.EntityID is null || zoom.EntityID == entityID);
}
