using SkiaSharp;

namespace vrk.engine.text;

/// <summary>The place of a picture in the line. The owner of the pictures draws it there.</summary>
/// <param name="Index">The character in <see cref="TextLayout.Text"/> that stands for it.</param>
public readonly record struct TextPicture(string Name, int Index, SKRect Bounds);
