/*
 * Finds out which of four tab toggles is on and runs the reset commands for the filters on that
 * tab, one after another.
 */
using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>Begins the filters anew that stand on the open tab.</summary>
public sealed class ResetAdvancedFilterTabOnSelect : Component
{
    [Authored]
    private Toggle costToggle = null!;

    [Authored]
    private Toggle rarityToggle = null!;

    [Authored]
    private Toggle typeToggle = null!;

    [Authored]
    private Toggle setToggle = null!;

    public void Event_ResetFilter()
    {
        // The first toggle that is on decides, in the order cost, rarity, type, set; if none is
        // on, the list is empty and nothing is reset. The type tab needs three commands, for the
        // same filters that EventsForTypeTabFilterState watches.
        Command[] commands =
            costToggle.IsOn ? [new ResetCostFilterCommand()]
            : rarityToggle.IsOn ? [new ResetRarityFilterCommand()]
            : typeToggle.IsOn ? [new ResetCardTypeFilterCommand(), new ResetCardOwnershipFilterCommand(), new ResetCardPremiumFilterCommand()]
            : setToggle.IsOn ? [new ResetCardSetFilterCommand()]
            : [];

        foreach (var command in commands)
        {
            CommandUtil.Execute(command);
        }
    }
}
