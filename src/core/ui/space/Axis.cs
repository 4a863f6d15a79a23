namespace vrk.core.ui.space;

public enum Axis
{
    X = 0,
    Y = 1,
    Z = 2,
}

/// <summary>An axis of a plane.</summary>
public enum AxisXY
{
    X = 0,
    Y = 1,
}
