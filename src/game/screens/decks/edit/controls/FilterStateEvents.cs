/*
 * Closes EventsForFilterState over one kind of filter per class; what they do, sending
 * FilteringActive after a change, comes from there.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

public sealed class EventsForCardOwnershipFilterState : EventsForFilterState<OwnershipData>;

public sealed class EventsForCardPremiumFilterState : EventsForFilterState<PremiumFilterData>;

public sealed class EventsForCardTypeFilterState : EventsForFilterState<TypeFilterData>;

public sealed class EventsForRarityFilterState : EventsForFilterState<RarityFilterData>;

public sealed class EventsForSetFilterState : EventsForFilterState<SetFilterData>;
