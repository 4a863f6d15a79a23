namespace vrk.core.rendering;

/// <summary>Tells whether an item is on its way. Who moves it says so in each frame.</summary>
public sealed class MotionData : DataComponent
{
    public bool AtRest { get; set; } = true;

    public void Reset() => AtRest = true;
}
