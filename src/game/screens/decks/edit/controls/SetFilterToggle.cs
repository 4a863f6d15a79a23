using vantrel.collection;
using vantrel.decks.edit.filters;
using vrk.core.ids;

namespace vantrel.decks.edit.controls;

/// <summary>Lets through the cards of a set.</summary>
public sealed class SetFilterToggle : FilterButton<SetFilterData, WrappedID>
{
    /// <summary>Call it before the toggle is first shown.</summary>
    public void Initialize(Set set) => ButtonValue = set.ID;
}
