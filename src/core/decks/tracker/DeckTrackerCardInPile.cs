/*
 * Ties a card to its pile's name, so one archetype can have separate counts in several piles.
 */
namespace vrk.core.decks.tracker;

public sealed record DeckTrackerCardInPile(string Pile, DeckTrackerCard Card);
