namespace vrk.engine.text;

/// <summary>A place between two glyphs: in front of the given one of the given piece.</summary>
internal readonly record struct TextCut(int Piece, int Glyph);
