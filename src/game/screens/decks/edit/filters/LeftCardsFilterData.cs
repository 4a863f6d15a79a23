using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Keeps away cards of which all copies are in the deck.</summary>
/// <param name="remaining">Those that aren't.</param>
public sealed class LeftCardsFilterData(RemainingStacks remaining) : DeckEditFilterData
{
    public override bool FilteringActive => true;

    public override ulong Version => base.Version + remaining.CountsVersion;

    public override bool Matches(ArchetypeComponent card) => remaining.Counts.GetValueOrDefault(card.ArchetypeID) > 0;

    public override void Reset()
    {
    }
}
