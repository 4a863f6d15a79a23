/*
 * Keeps the player's draft deck in step with the server: from AddListeners until RemoveListeners,
 * each DraftDeckSaved message goes to update, which carries the saved deck over into the one that
 * AvatarData holds.
 */
using vantrel.cards;
using vrk.core.decks;
using vrk.core.draft;

namespace vantrel.runs.draft;

/// <summary>The player's draft.</summary>
public sealed class DraftEventState() : DraftEvent(GameModes.Draft, DraftModes.VantrelPvPDraft, DraftModes.VantrelPvEDraft)
{
    /// <summary>What they have picked.</summary>
    public SerializableDraftCollectionInfo? Collection => CurrentState?.Collection;

    public override void AddListeners(SessionProvider session)
    {
        base.AddListeners(session);
        session.AddListener<DraftDeckSaved>(update);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        base.RemoveListeners(session);
        session.RemoveListener<DraftDeckSaved>(update);
    }

    protected override SerializableDeck? deckOf(VantrelDraftState state) => state.Info?.Deck?.ToSerializableDeck();

    private void update(DraftDeckSaved message)
    {
        // Only a deck with the same DeckID is updated; a message without a deck, or one that comes
        // while no deck is held, changes nothing.
        if (message.Deck is { } saved && AvatarData.PlayerDeck is { } deck && deck.DeckID.Equals(saved.DeckID))
        {
            deck.UpdateWith(saved);
        }
    }
}
