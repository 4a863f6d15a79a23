/*
 * Sorts a numeric attribute into a state by its value, original and modifier, where a value that
 * differs from its original outranks any modifier.
 */
using vrk.core.attributes;

namespace vantrel.cards;

/// <summary>Tells what has changed a number on a card.</summary>
public static class AttributeColorer
{
    public enum State
    {
        Normal = 0,
        ModUp = 1,
        ModDown = 2,
        Damaged = 3,
    }

    /// <exception cref="NotImplementedException">The attribute is no number.</exception>
    public static State GetState(BaseAttribute? attribute)
    {
        if (attribute is null)
        {
            return State.Normal;
        }

        if (attribute is not Attribute<int?> number)
        {
            throw new NotImplementedException();
        }

        var (value, original, modifier) = (number.Value ?? 0, number.OriginalValue ?? 0, number.ModValue ?? 0);
        // Past the first test value equals original, so the modifier's sign decides: 5, 5 and 2
        // give 5 > 3, ModUp.
        return value != original ? State.Damaged
            : modifier == 0 ? State.Normal
            : value > original - modifier ? State.ModUp
            : State.ModDown;
    }
}
