namespace vrk.engine.drawing;

/// <summary>Cuts what is drawn below its object off at the object's rectangle. Pointers do not reach what is cut off.</summary>
public sealed class Clip : Component
{
    /// <summary>How round the corners are, in the object's own units.</summary>
    [Authored]
    public float Radius { get; set; }

    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        Object.Game.Drawing.Changed(Transform);
    }
}
