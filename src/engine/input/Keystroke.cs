namespace vrk.engine.input;

/// <summary>One thing typed: either a key or text. A key that is held comes again and again, as the player's system has it set.</summary>
/// <param name="Key">The key; None for text.</param>
/// <param name="Text">What keys or an input method produced; empty for a key.</param>
public readonly record struct Keystroke(Key Key, string Text);
