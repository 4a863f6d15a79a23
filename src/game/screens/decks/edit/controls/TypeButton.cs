/*
 * Binds the generic filter button to TypeFilterData and its VisualCardTypes values.
 */
using vantrel.cards;
using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

public sealed class TypeButton : FilterButton<TypeFilterData, VisualCardTypes>;
