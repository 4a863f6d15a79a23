namespace vrk.engine.text;

/// <param name="Id">The glyph's number in its face.</param>
/// <param name="Face">Index into the word's faces.</param>
/// <param name="Cluster">The first character, counted in the word, that this glyph belongs to.</param>
/// <param name="Advance">How far the next glyph stands to the right.</param>
/// <param name="X">Offset to the right, without influence on the next glyph.</param>
/// <param name="Y">Offset downwards.</param>
internal readonly record struct ShapedGlyph(ushort Id, ushort Face, int Cluster, float Advance, float X, float Y);
