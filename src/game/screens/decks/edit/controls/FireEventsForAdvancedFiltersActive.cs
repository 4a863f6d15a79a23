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

    /// <summary>So are costs, and whose cards are shown.</summary>
    [Authored]
    private bool excludeCostAndOwnership;

    private readonly List<DeckEditFilterData> filters = new(7);
    private bool? cachedState;

    protected override ulong version
    {
        get
        {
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

        if (!excludeCostAndOwnership)
        {
            filters.AddRange(Model!.GetOne<CostFilterData>(), Model!.GetOne<OwnershipData>());
        }

        filters.AddRange(Model!.GetOne<PremiumFilterData>(), Model!.GetOne<RarityFilterData>(), Model!.GetOne<SetFilterData>(), Model!.GetOne<TypeFilterData>());
        cachedState = null;
    }

    protected override void onEnable()
    {
        base.onEnable();
        cachedState = null;
    }

    protected override void dirtyUpdate()
    {
        var state = filters.Exists(static filter => filter.FilteringActive);

        if (cachedState != state)
        {
            cachedState = state;
            onValueChanged.Invoke(state);
        }
    }
}
