namespace vrk.engine.text;

/// <summary>
/// The glyphs of a few characters that are never broken apart without need. Immutable, in parts of the font size, and
/// shared by all texts that contain them.
/// </summary>
internal sealed class ShapedWord(ShapedGlyph[] glyphs, FontFace[] faces, float width, bool rightToLeft, bool isNeutral)
{
    /// <summary>From left to right.</summary>
    public readonly ShapedGlyph[] Glyphs = glyphs;

    public readonly FontFace[] Faces = faces;

    public readonly float Width = width;

    public readonly bool RightToLeft = rightToLeft;

    /// <summary>Spaces, numbers and signs, which follow the direction of the words around them.</summary>
    public readonly bool IsNeutral = isNeutral;
}
