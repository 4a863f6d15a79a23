namespace vrk.engine.ui;

/// <summary>
/// Says how much room its object gets in a layout group, whatever its contents want. What is −1 is left to the contents.
/// </summary>
public sealed class LayoutItem : Component
{
    private bool ignore;
    private LayoutNeed width = LayoutNeed.None;
    private LayoutNeed height = LayoutNeed.None;

    /// <summary>The group neither places the object nor keeps room for it.</summary>
    [Authored]
    public bool Ignore
    {
        get => ignore;
        set
        {
            if (ignore != value)
            {
                // Told on both sides: the group above counts only while the object isn't ignored.
                Layout.Tell(this);
                ignore = value;
                Layout.Tell(this);
            }
        }
    }

    [Authored]
    public float MinWidth
    {
        get => width.Min;
        set => change(ref width, width with { Min = value });
    }

    [Authored]
    public float MinHeight
    {
        get => height.Min;
        set => change(ref height, height with { Min = value });
    }

    [Authored]
    public float PreferredWidth
    {
        get => width.Preferred;
        set => change(ref width, width with { Preferred = value });
    }

    [Authored]
    public float PreferredHeight
    {
        get => height.Preferred;
        set => change(ref height, height with { Preferred = value });
    }

    [Authored]
    public float FlexibleWidth
    {
        get => width.Flexible;
        set => change(ref width, width with { Flexible = value });
    }

    [Authored]
    public float FlexibleHeight
    {
        get => height.Flexible;
        set => change(ref height, height with { Flexible = value });
    }

    internal LayoutNeed Need(LayoutAxis axis) => axis == LayoutAxis.Horizontal ? width : height;

    internal override void Switched(bool on)
    {
        Layout.Tell(this);
        LayoutNode.Of(Object).Item = on ? this : null;
        Layout.Tell(this);
    }

    private void change(ref LayoutNeed need, in LayoutNeed value)
    {
        if (need != value)
        {
            need = value;
            Layout.Tell(this);
        }
    }
}
