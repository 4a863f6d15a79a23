/*
 * Ties a toggle to ShowNonPremium of the same PremiumFilterData on which PremiumToggle sets
 * ShowPremium.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Shows cards that aren't premium.</summary>
public sealed class NonPremiumToggle : FilterToggle<PremiumFilterData>
{
    protected override bool isOn => Model!.ShowNonPremium;

    protected override void change(PremiumFilterData filter, bool isOn) => filter.ShowNonPremium = isOn;
}
