using SkiaSharp;

namespace vrk.engine.text;

/// <summary>All glyphs of one colour, over all lines.</summary>
/// <param name="Color">Nothing: the colour of the paint.</param>
internal readonly record struct TextRun(SKTextBlob Glyphs, SKColor? Color);
