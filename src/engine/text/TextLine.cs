namespace vrk.engine.text;

/// <summary>One line of a layout, measured from the upper left corner of its box.</summary>
/// <param name="Start">Index of the line's first character in <see cref="TextLayout.Text"/>.</param>
/// <param name="End">Index after its last character, the spaces at its end included and the line break not.</param>
/// <param name="Width">Without the spaces at its end.</param>
/// <param name="Baseline">Where the letters stand.</param>
public readonly record struct TextLine(int Start, int End, float X, float Width, float Top, float Baseline, float Bottom);
