/*
 * Turns a Color32 into a Color and makes copies with one part replaced; the parts are bytes, so
 * they need no range check, and the colour passed in stays unchanged.
 */
namespace vrk.core.util;

public static class Color32Util
{
    public static bool Equals(Color32 color, Color32 other) => color == other;

    public static Color ToColor(this Color32 color) => color;

    public static Color32 WithRed(this Color32 color, byte value) => color with { R = value };

    public static Color32 WithGreen(this Color32 color, byte value) => color with { G = value };

    public static Color32 WithBlue(this Color32 color, byte value) => color with { B = value };

    public static Color32 WithAlpha(this Color32 color, byte value) => color with { A = value };
}
