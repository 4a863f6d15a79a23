/*
 * Sends one bool for a set of filters, and only when it differs from the one sent last.
 * modelChanged gathers the filters, starting from the colour filter and leaving out colours or
 * costs if so authored. The sum of their versions decides when dirtyUpdate is due, which then
 * works out the state and compares it with cachedState.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Tells whether any of the filters keeps cards away that the player doesn't see all the time.</summary>
public sealed class FireEventsForAdvancedFiltersActive : VersionedSubscriber<ColorFilterData>
{
    [Authored]
    private SceneEvent<bool> onValueChanged = new();

    /// <summary>Colours are in sight.</summary>
    [Authored]
    private bool excludeColorFilter;

    /// <summary>So are costs.</summary>
    [Authored]
    private bool excludeCost;

    /// <summary>
    /// Room for all: colours and costs, which may be left out, and five that are always there.
    /// </summary>
    private readonly List<DeckEditFilterData> filters = new(7);
    /// <summary>
    /// Null means that nothing has been told yet, so the next dirtyUpdate sends its state even if
    /// that is false.
    /// </summary>
    private bool? cachedState;

    protected override ulong version
    {
        get
        {
            // Unless colours are left out, the model is in the list as well and counts twice. That
            // does no harm, since the sum only has to change: a version going from 4 to 5 moves it
            // by 2.
            var sum = Model!.Version;

            foreach (var filter in filters)
            {
                sum += filter.Version;
            }

            return sum;
        }
    }

    protected override void modelChanged()
    {
        filters.Clear();

        if (!excludeColorFilter)
        {
            filters.Add(Model!);
        }

        if (!excludeCost)
        {
            filters.Add(Model!.GetOne<CostFilterData>());
        }

        filters.AddRange(
            Model!.GetOne<OwnershipData>(), Model!.GetOne<PremiumFilterData>(), Model!.GetOne<RarityFilterData>(), Model!.GetOne<SetFilterData>(),
            Model!.GetOne<TypeFilterData>());
        cachedState = null;
    }

    protected override void onEnable()
    {
        base.onEnable();
        // Forgotten whenever this is enabled, so that listeners hear the state anew and not just
        // its next change.
        cachedState = null;
    }

    protected override void dirtyUpdate()
    {
        // Ownership counts only with owned cards off and unowned ones on. With both on, or just
        // owned ones, it adds nothing, whatever its FilteringActive says.
        var state = filters.Exists(keepsCardsAway);

        if (cachedState != state)
        {
            cachedState = state;
            onValueChanged.Invoke(state);
        }
    }

    /// <summary>Whether players see their cards or all is in sight too.</summary>
    private static bool keepsCardsAway(DeckEditFilterData filter) =>
        filter is OwnershipData ownership ? ownership is { DoShowOwned: false, DoShowUnowned: true } : filter.FilteringActive;
}
