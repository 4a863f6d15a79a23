/*
 * Ties a toggle to one value of a filter that can have several chosen. FilterToggle asks isOn when
 * it redraws the toggle, and calls change when the player uses it. Buttons for the same filter
 * share its SelectedValues, and each adds or removes just its own value, so the others stay
 * chosen.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Lets through cards with one value of a filter.</summary>
public abstract class FilterButton<T, TValue> : FilterToggle<T>
    where T : EnumFilterData<TValue>
{
    /// <summary>
    /// If nothing is set it is the default of TValue, so a cost button then stands for 0.
    /// </summary>
    [Authored("value")]
    public TValue ButtonValue { get; set; } = default!;

    protected override bool isOn => Model!.SelectedValues.Contains(ButtonValue);

    protected override void change(T filter, bool isOn)
    {
        if (isOn)
        {
            filter.SelectedValues.Add(ButtonValue);
        }
        else
        {
            filter.SelectedValues.Remove(ButtonValue);
        }
    }
}
