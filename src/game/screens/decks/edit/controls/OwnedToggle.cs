using vantrel.decks.edit.filters;
using vantrel.tips;

namespace vantrel.decks.edit.controls;

/// <summary>Shows the cards that the player owns, or those that they don't.</summary>
public sealed class OwnedToggle : FilterToggle<OwnershipData>
{
    [Authored]
    private bool toggleForNotOwned;

    protected override bool isOn => toggleForNotOwned ? Model!.DoShowUnowned : Model!.DoShowOwned;

    protected override void modelChanged() => Object.SetActive(Model!.CanShowUnowned);

    protected override void change(OwnershipData filter, bool isOn)
    {
        if (toggleForNotOwned)
        {
            filter.DoShowUnownedNonPremiums = isOn;
            filter.DoShowUnownedPremiums = isOn && filter.TryGetOne<PremiumFilterData>()?.ShowPremium != false;

            // Among cards that they have, those to be got are pale.
            if (isOn && filter.DoShowOwned)
            {
                TipProvider.RaiseIfAny(TipProvider.Player_Turns_On_Crafting);
            }
        }
        else
        {
            filter.DoShowOwned = isOn;
        }
    }
}
