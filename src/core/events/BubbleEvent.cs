namespace vrk.core.events;

/// <summary>
/// An event that travels from the transform that raised it up to the root. <see cref="Source"/> is the transform whose
/// listeners are being called.
/// </summary>
public class BubbleEvent : VRKEvent
{
    public override object? Source
    {
        get => source;
        set => source = value is null or Transform
            ? value
            : throw new ArgumentException("Source of BubbleEvent must be a transform.");
    }

    public bool IsBubbling { get; set; } = true;

    /// <summary>Keeps the event from the ancestors. The other listeners of this transform still get it.</summary>
    public void StopBubbling() => IsBubbling = false;
}
