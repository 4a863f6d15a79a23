namespace vrk.engine.input;

/// <summary>
/// Text that an input method is still working on, shown at the caret but not part of the field's text yet.
/// </summary>
/// <param name="Text">Empty while nothing is composed.</param>
/// <param name="Start">Where the part begins that is being chosen, or the caret if it has no length.</param>
/// <param name="Length">The length of that part.</param>
public readonly record struct Composition(string Text, int Start, int Length)
{
    public static Composition None { get; } = new("", 0, 0);
}
