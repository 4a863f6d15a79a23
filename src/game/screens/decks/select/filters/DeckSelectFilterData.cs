using vrk.core.decks;

namespace vantrel.decks.select.filters;

/// <summary>Decides which decks a screen shows.</summary>
public abstract class DeckSelectFilterData : VersionedDataComponent
{
    /// <summary>Whether it may leave out any deck at the moment.</summary>
    public abstract bool FilteringActive { get; }

    public abstract bool Matches(DeckComponent deck);

    public abstract void Reset();
}
