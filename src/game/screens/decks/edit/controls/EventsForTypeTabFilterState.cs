/*
 * Watches three filters and sends one bool, true while at least one of them is active. When the
 * data changes, the filters are fetched and the state is sent at once. From then on each update
 * compares the sum of their versions with the one from the last sending, and sends again if it
 * differs, even if the bool is the same as before.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Tells whether any filter of the tab with kinds, ownership and prints keeps cards away.</summary>
public sealed class EventsForTypeTabFilterState : Subscriber
{
    [Authored]
    private SceneEvent<bool> onFilteringActiveStateChange = new();

    /// <summary>
    /// Empty until there is data, which keeps update from sending anything before.
    /// </summary>
    private DeckEditFilterData[] filters = [];
    private ulong cachedVersion;

    /// <summary>
    /// One number for all three: with versions 3, 5 and 2 it is 10, and a change that lifts one of
    /// them by 1 makes it 11. This relies on versions that only grow.
    /// </summary>
    private ulong version
    {
        get
        {
            var sum = 0ul;

            foreach (var filter in filters)
            {
                sum += filter.Version;
            }

            return sum;
        }
    }

    protected override void dataChanged()
    {
        filters = [Data!.GetOne<OwnershipData>(), Data!.GetOne<PremiumFilterData>(), Data!.GetOne<TypeFilterData>()];
        fire();
    }

    protected override void update()
    {
        if (filters.Length > 0 && version != cachedVersion)
        {
            fire();
        }
    }

    private void fire()
    {
        // Noted before the event goes out, so if a listener changes one of the filters, the next
        // update sees another sum and sends again.
        cachedVersion = version;
        onFilteringActiveStateChange.Invoke(Array.Exists(filters, static filter => filter.FilteringActive));
    }
}
