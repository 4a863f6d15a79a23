using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The market of a deck, sorted as the deck is.</summary>
public sealed class ConjureModeSource(ArchetypeStacks conjurePile) : DeckSource(conjurePile)
{
    public override ArchetypeSourceData.Sources ArchetypeSource => ArchetypeSourceData.Sources.Market;

    /// <returns>-1 if the card isn't there.</returns>
    public int IndexOf(ArchetypeID card) => Items.ToList().FindIndex(stack => stack.HasArchetype(card));
}
