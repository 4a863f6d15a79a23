/*
 * Turning the toggle writes three choices into OwnershipData, and whether it looks on is read back
 * from two of them.
 */
using vantrel.decks.edit.filters;
using vantrel.tips;

namespace vantrel.decks.edit.controls;

/// <summary>Shows all cards, whether the player owns them or not.</summary>
public sealed class ShowUnownedFilterButton : FilterToggle<OwnershipData>
{
    protected override bool isOn => Model!.DoShowOwned && Model.DoShowUnownedNonPremiums;

    protected override void modelChanged() => Object.SetActive(Model!.CanShowUnowned);

    protected override void change(OwnershipData filter, bool isOn)
    {
        filter.DoShowOwned = filter.DoShowUnownedNonPremiums = isOn;
        // Unowned premiums join only while the premium filter shows premiums; with no such filter,
        // null == true gives false.
        filter.DoShowUnownedPremiums = isOn && filter.TryGetOne<PremiumFilterData>()?.ShowPremium == true;

        if (isOn)
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Turns_On_Crafting);
        }
    }
}
