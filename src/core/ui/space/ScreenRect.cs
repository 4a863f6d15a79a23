namespace vrk.core.ui.space;

/// <summary>A rectangle on the screen, in pixels from the lower left. Width and height may be negative.</summary>
public readonly record struct ScreenRect(float X, float Y, float Width, float Height)
{
    public float XMin => MathF.Min(X, X + Width);

    public float XMax => MathF.Max(X, X + Width);

    public float YMin => MathF.Min(Y, Y + Height);

    public float YMax => MathF.Max(Y, Y + Height);
}
