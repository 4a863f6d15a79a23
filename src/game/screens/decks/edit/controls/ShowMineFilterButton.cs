using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Shows the player's own cards, as it is from the start.</summary>
public sealed class ShowMineFilterButton : FilterToggle<OwnershipData>
{
    protected override bool isOn => !Model!.DoShowUnowned;

    /// <summary>Whatever takes its place begins there too.</summary>
    protected override void change(OwnershipData filter, bool isOn) => filter.Reset();
}
