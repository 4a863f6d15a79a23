/*
 * Looks up the filter of type T among the shown ones and resets it; the classes derived from this
 * only choose T.
 */
using System.Collections;
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Begins one filter of the screen anew.</summary>
public abstract class ResetFilterCommand<T> : Command
    where T : DeckEditFilterData
{
    protected override IEnumerator execute()
    {
        // Without such a filter the command ends and changes nothing.
        if (ShownFilters.Find().TryGetOne(out T? filter))
        {
            filter.Reset();
            yield return null;
        }
    }
}
