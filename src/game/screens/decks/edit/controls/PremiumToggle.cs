using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Shows premium cards, also those to be bought where such are shown.</summary>
public sealed class PremiumToggle : FilterToggle<PremiumFilterData>
{
    protected override bool isOn => Model!.ShowPremium;

    protected override void change(PremiumFilterData filter, bool isOn) => filter.ShowPremium = isOn;
}
