using vrk.core.archetypes;

namespace vantrel.decks.select;

/// <summary>Lets the player choose one of several products by the decks in them.</summary>
public sealed class TournamentProductToSelect(IReadOnlyList<ArchetypeID> productsToSelectFrom) : DataComponent
{
    public IReadOnlyList<ArchetypeID> ProductsToSelectFrom => productsToSelectFrom;

    /// <summary>The chosen product; null until then.</summary>
    public ArchetypeID? SelectionMade { get; set; }
}
