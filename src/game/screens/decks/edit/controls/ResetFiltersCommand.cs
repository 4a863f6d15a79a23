using System.Collections;
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Begins all filters of the screen anew, one in each frame.</summary>
public sealed class ResetFiltersCommand : Command
{
    protected override IEnumerator execute()
    {
        foreach (var filter in ShownFilters.Find().GetMany<DeckEditFilterData>())
        {
            filter.Reset();
            yield return null;
        }
    }
}
