/*
 * Each method runs a command of its own; the one for all filters resets them over several frames.
 */
namespace vantrel.decks.edit.controls;

/// <summary>Shows all cards again.</summary>
public sealed class ResetFiltersButton : Component
{
    public void ResetFilters() => CommandUtil.Execute(new ResetFiltersCommand());

    public void ResetOwnership() => CommandUtil.Execute(new ResetCardOwnershipFilterCommand());

    public void ResetPremium() => CommandUtil.Execute(new ResetCardPremiumFilterCommand());
}
