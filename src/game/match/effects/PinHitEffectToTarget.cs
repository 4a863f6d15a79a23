namespace vantrel.match.effects;

/// <summary>Has what hits a target stay with it, until a clip lets it go.</summary>
public sealed class PinHitEffectToTarget : Component
{
    public bool Pinned { get; private set; } = true;

    public void Pin() => Pinned = true;

    public void UnPin() => Pinned = false;
}
