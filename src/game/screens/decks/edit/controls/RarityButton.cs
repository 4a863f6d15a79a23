/*
 * Closes FilterButton over rarities: its toggle adds one rarity to the filter's selected values or
 * removes it.
 */
using vantrel.cards;
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

public sealed class RarityButton : FilterButton<RarityFilterData, Rarities>;
