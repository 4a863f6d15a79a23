namespace vrk.engine.ui;

/// <summary>
/// Keeps its object as large as its contents want: a text, or what its layout group holds. The pivot stays in place.
/// </summary>
public sealed class FitContent : Component
{
    private Axes axes = Axes.Both;
    private float mostWidth = float.PositiveInfinity;

    [Authored]
    public Axes Axes
    {
        get => axes;
        set
        {
            if (axes != value)
            {
                axes = value;
                Layout.Tell(this);
            }
        }
    }

    /// <summary>Contents that want to be wider break into lines.</summary>
    [Authored]
    public float MostWidth
    {
        get => mostWidth;
        set
        {
            if (mostWidth != value)
            {
                mostWidth = value;
                Layout.Tell(this);
            }
        }
    }

    internal override void Switched(bool on)
    {
        LayoutNode.Of(Object).Fit = on ? this : null;
        Object.Game.Layout.Changed(Transform);
    }
}
