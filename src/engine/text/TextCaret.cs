namespace vrk.engine.text;

/// <summary>Where the caret stands in front of a character, measured from the upper left corner of the box.</summary>
public readonly record struct TextCaret(float X, float Top, float Bottom, int Line);
