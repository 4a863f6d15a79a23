namespace vrk.engine.input;

/// <summary>One thing typed: either a key or text. A key that is held comes again and again, as the player's system has it set.</summary>
/// <param name="Key">The key; None for text.</param>
/// <param name="Text">What keys or an input method produced; empty for a key.</param>
public readonly record struct Keystroke(Key Key, string Text)
{
    /// <summary>Whether Shift was held at that moment. It may be up again when the frame begins.</summary>
    public bool HasShift { get; init; }

    /// <summary>Whether a key for shortcuts was.</summary>
    public bool HasCommand { get; init; }

    /// <summary>Whether an input method was at work, which then has its own use for the key.</summary>
    public bool IsComposing { get; init; }

    /// <summary>Whether the key has been held since before.</summary>
    public bool IsRepeated { get; init; }
}
