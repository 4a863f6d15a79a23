namespace vrk.core.ui.space;

/// <summary>How a rectangle hangs on its parent.</summary>
public readonly record struct RectTransformAnchorPreset(Vector2 AnchorMax, Vector2 AnchorMin, Vector2 OffsetMax, Vector2 OffsetMin)
{
    /// <summary>Over the whole parent.</summary>
    public static readonly RectTransformAnchorPreset FullStretch = new(Vector2.One, Vector2.Zero, Vector2.Zero, Vector2.Zero);
}
