namespace vantrel.decks.edit.controls;

/// <summary>Shows all cards again.</summary>
public sealed class ResetFiltersButton : Component
{
    public void ResetFilters() => CommandUtil.Execute(new ResetFiltersCommand());

    public void ResetPremium() => CommandUtil.Execute(new ResetCardPremiumFilterCommand());
}
