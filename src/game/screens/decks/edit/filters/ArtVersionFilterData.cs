using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>For the time when cards have several pictures. Shows cards with another picture than the usual one, or only those with the usual one.</summary>
public sealed class ArtVersionFilterData : DeckEditFilterData
{
    private bool showAlternateArtVersions;
    private bool premiumFilteringActive;

    public bool ShowAlternateArtVersions
    {
        get => showAlternateArtVersions;
        set => change(ref showAlternateArtVersions, value);
    }

    /// <summary>Of several pictures the usual one stands for all.</summary>
    public bool PremiumFilteringActive
    {
        get => premiumFilteringActive;
        set => change(ref premiumFilteringActive, value);
    }

    public override bool FilteringActive => showAlternateArtVersions;

    public override bool Matches(ArchetypeComponent card) =>
        (!showAlternateArtVersions && !premiumFilteringActive)
        || showAlternateArtVersions == (card.GetAttribute(VantrelAttributes.ArtVersion).Value is not (null or 0));

    public override void Reset() => ShowAlternateArtVersions = PremiumFilteringActive = false;

    public override string ToString() =>
        $"ArtVersionFilterData:\n\tShowAlternateArtVersions: {showAlternateArtVersions}\n\tPremiumFilteringActive: {premiumFilteringActive}";
}
