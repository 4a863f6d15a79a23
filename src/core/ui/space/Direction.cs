namespace vrk.core.ui.space;

/// <summary>Which way contents grow along one axis.</summary>
public enum Direction
{
    Fixed = 0,
    Positive = 1,
    Negative = 2,
}
