/*
 * Reports a failed retrieval by its type alone and carries no data of its own.
 */
namespace vrk.core.decks.messages;

public sealed class DeckRetrievalFailed : NetworkMessageEvent;
