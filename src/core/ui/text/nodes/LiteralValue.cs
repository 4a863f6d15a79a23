/*
 * Hands a fixed object to Value, which derives its conversions from it.
 */
namespace vrk.core.ui.text.nodes;

/// <summary>A value that stays as it is.</summary>
public sealed class LiteralValue(object? value) : Value
{
    /// <summary>
    /// Boxed once and shared, so boolean literals need no new box.
    /// </summary>
    public static readonly object TrueBool = true;
    public static readonly object FalseBool = false;

    public LiteralValue(bool value)
        : this(value ? TrueBool : FalseBool)
    {
    }

    protected override object? nodeValue => value;
}
