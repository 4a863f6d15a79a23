using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>All cards that were given out for a deck can be used, whatever else the player owns.</summary>
public sealed class DraftOwnershipData() : OwnershipData(canShowUnowned: false)
{
    public override bool Matches(ArchetypeComponent card) => true;
}
