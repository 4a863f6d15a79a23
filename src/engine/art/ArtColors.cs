/*
 * Holds the fixed palettes of the game and picks them by name. AccentOf goes the other way and
 * recognises a palette by comparing all three tones, so one with tones of its own gets the accents
 * of None, and changing a tone here changes both sides of that comparison together.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>One colour of the game in three tones.</summary>
public readonly record struct ArtColors(SKColor Main, SKColor Deep, SKColor Light)
{
    /// <summary>
    /// Each number is alpha, red, green, blue: 0xFFC8452F is opaque with red 200, green 69, blue
    /// 47.
    /// </summary>
    public static ArtColors Fire => new(new(0xFFC8452F), new(0xFF3A1210), new(0xFFF3A15B));

    public static ArtColors Time => new(new(0xFFD0A03A), new(0xFF33260E), new(0xFFF6DE93));

    public static ArtColors Justice => new(new(0xFF4C9A5E), new(0xFF0F2A1B), new(0xFFB9E3A4));

    public static ArtColors Primal => new(new(0xFF3C83C4), new(0xFF0D2238), new(0xFFA8DDF5));

    public static ArtColors Shadow => new(new(0xFF8A58B8), new(0xFF1E1030), new(0xFFD8A8EE));

    public static ArtColors None => new(new(0xFF868B98), new(0xFF1D2026), new(0xFFD5D8DF));

    /// <summary>
    /// None and numbers outside the enum both end in the last arm, so this does not throw.
    /// </summary>
    public static ArtColors Of(ArtColor color) => color switch
    {
        ArtColor.Fire => Fire,
        ArtColor.Time => Time,
        ArtColor.Justice => Justice,
        ArtColor.Primal => Primal,
        ArtColor.Shadow => Shadow,
        _ => None,
    };

    /// <summary>A hue that goes with them; there are two to choose from.</summary>
    public static SKColor AccentOf(ArtColors colors, bool isOther) => new(colors switch
    {
        _ when colors == Fire => isOther ? 0xFF27506B : 0xFF5A2A6E,
        _ when colors == Time => isOther ? 0xFF2F8284 : 0xFF8A5482,
        _ when colors == Justice => isOther ? 0xFF3E6E9C : 0xFFC9A256,
        _ when colors == Primal => isOther ? 0xFF2C9484 : 0xFF6A47B0,
        _ when colors == Shadow => isOther ? 0xFF3C7466 : 0xFF8C2A50,
        _ => isOther ? 0xFF9A6440 : 0xFF40609C,
    });
}
