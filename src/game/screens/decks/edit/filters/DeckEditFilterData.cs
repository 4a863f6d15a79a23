using vantrel.navigation;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>
/// Decides which cards are shown beside a deck or in the collection. All filters of a screen are components of its data, and a card has
/// to pass each. The version rises with every change.
/// </summary>
public abstract class DeckEditFilterData : VersionedDataComponent, IChoice
{
    /// <summary>Whether it keeps any card away now.</summary>
    public abstract bool FilteringActive { get; }

    public virtual object? Chosen
    {
        get => null;
        set { }
    }

    /// <summary>Those by which players look through cards on all screens.</summary>
    public static DataComponent[] MakeUsual(ICollectionViewModel cards) =>
    [
        new ShowNoAvatarsFilterData(),
        new ColorFilterData(),
        new CostFilterData(),
        new RarityFilterData(),
        new TextSearchFilterData(cards),
        new SetFilterData(),
        new TypeFilterData(),
        new PremiumFilterData(),
        new NotHiddenInDeckBuilderFilterData(),
    ];

    /// <summary>True for every card while the filter is not active.</summary>
    public abstract bool Matches(ArchetypeComponent card);

    /// <summary>The player wants to begin anew.</summary>
    public abstract void Reset();
}
