using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>A card in a list. When texts or definitions change, lists get new entries, so that all that shows one follows.</summary>
internal sealed class CardEntry(ArchetypeComponent card)
{
    public ArchetypeComponent Card => card;

    /// <summary>What <see cref="CardWords"/> searches; null until it was read.</summary>
    public string? Words { get; set; }
}
