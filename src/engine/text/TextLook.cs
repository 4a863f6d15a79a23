using SkiaSharp;

namespace vrk.engine.text;

/// <summary>What marks change within a text.</summary>
/// <param name="Size">Relative to the size of the whole text, so that both shrink together.</param>
/// <param name="Weight">A number from <see cref="FontLibrary.NearestWeight"/>.</param>
/// <param name="Color">Nothing: the colour that the text is drawn with.</param>
internal readonly record struct TextLook(float Size, int Weight, bool Italic, SKColor? Color);
