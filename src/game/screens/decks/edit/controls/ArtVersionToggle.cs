using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Shows only cards with another picture than the usual one. None has one yet, so no screen offers it.</summary>
public sealed class ArtVersionToggle : FilterToggle<ArtVersionFilterData>
{
    protected override bool isOn => Model!.ShowAlternateArtVersions;

    protected override void change(ArtVersionFilterData filter, bool isOn) => filter.ShowAlternateArtVersions = isOn;
}
