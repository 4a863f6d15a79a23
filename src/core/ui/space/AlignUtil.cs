/*
 * The vector overloads convert each component through the single-axis one, so its mapping holds
 * for all three.
 */
namespace vrk.core.ui.space;

/// <summary>Turns alignments into numbers: 1 and −1, and 0 for the middle.</summary>
public static class AlignUtil
{
    /// <summary>
    /// CenterAsymmetric falls to the default and gives 0, like Center.
    /// </summary>
    public static float ToScaler(this Align align) => align switch
    {
        Align.Positive => 1,
        Align.Negative => -1,
        _ => 0,
    };

    public static Vector2 ToScaler(this Align2 align) => new(align.X.ToScaler(), align.Y.ToScaler());

    public static Vector3 ToScaler(this Align3 align) => new(align.X.ToScaler(), align.Y.ToScaler(), align.Z.ToScaler());
}
