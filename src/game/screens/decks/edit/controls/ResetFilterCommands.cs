/*
 * Gives each filter a reset command of its own, which ResetFilterOnSelect and
 * ResetAdvancedFilterTabOnSelect can create without knowing the filter's data; the work is done in
 * ResetFilterCommand.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

public sealed class ResetColorFilterCommand : ResetFilterCommand<ColorFilterData>;

public sealed class ResetCostFilterCommand : ResetFilterCommand<CostFilterData>;

public sealed class ResetRarityFilterCommand : ResetFilterCommand<RarityFilterData>;

public sealed class ResetCardTypeFilterCommand : ResetFilterCommand<TypeFilterData>;

public sealed class ResetCardSetFilterCommand : ResetFilterCommand<SetFilterData>;

/// <summary>
/// This and the premium one have no value in ResetFilterOnSelect.FilterType; the type tab runs them
/// together with the one for kinds.
/// </summary>
public sealed class ResetCardOwnershipFilterCommand : ResetFilterCommand<OwnershipData>;

public sealed class ResetCardPremiumFilterCommand : ResetFilterCommand<PremiumFilterData>;

/// <summary>For the time when cards have several pictures: until then nobody filters by them.</summary>
public sealed class ResetArtVersionFilterCommand : ResetFilterCommand<ArtVersionFilterData>;
