/*
 * Closes FilterButton over costs: its toggle puts one whole number into the selected values of
 * CostFilterData or takes it out.
 */
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

public sealed class CostButton : FilterButton<CostFilterData, int>;
