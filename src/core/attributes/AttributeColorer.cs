/*
 * Compares the current value with the original first and looks at the modifier only when they are
 * equal, taking null for 0 throughout.
 */
namespace vrk.core.attributes;

/// <summary>Tells how a number on a card is coloured.</summary>
public static class AttributeColorer
{
    public enum State
    {
        Normal = 0,
        BaseGreaterThanOriginal = 1,
        BaseLessThanOriginal = 2,
        ValueLessThanBase = 3,
        ValueGreaterThanBase = 4,
    }

    public static State GetState(Attribute<int?>? attribute)
    {
        var value = attribute?.Value ?? 0;
        var original = attribute?.OriginalValue ?? 0;

        // Value 3 with original 5 gives ValueLessThanBase whatever the modifier; 5 with 5 and
        // modifier 2 gives BaseGreaterThanOriginal.
        return value < original ? State.ValueLessThanBase
            : value > original ? State.ValueGreaterThanBase
            : (attribute?.ModValue ?? 0) switch
            {
                < 0 => State.BaseLessThanOriginal,
                > 0 => State.BaseGreaterThanOriginal,
                0 => State.Normal,
            };
    }
}
