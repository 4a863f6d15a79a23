using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>A card in a list. When texts or definitions change, lists get new entries, so that all that shows one follows.</summary>
internal sealed class CardEntry(ArchetypeComponent card)
{
    public ArchetypeComponent Card => card;
}
