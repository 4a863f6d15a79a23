using System.Collections;
using vantrel.cards;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.runs.draft;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.runs.picks;

/// <summary>Has the player build a deck of what they have picked in their draft.</summary>
public sealed class EditDraftDeck(DraftEventState run) : Command
{
    protected override IEnumerator execute()
    {
        // The screen may hear of the last pick before the run does.
        while (run.State == EventState.EventStatus.Drafting)
        {
            yield return null;
        }

        if (run is not { DraftId: { } draft, AvatarData.PlayerDeck: { } deck })
        {
            yield break;
        }

        IEnumerable<ArchetypeID> picks = run.Collection?.PreviousPicks.Select(static pick => pick.Item1) ?? [];
        var model = new EditDeckFromDraft(draft, picks, changed => new DraftDeckSaveToServer(draft, changed), new DraftModeData(DraftModes.VantrelPvPDraft));
        yield return new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Draft, deck, model), static () => new GoToEvents(GameModes.Draft, wonMatch: false),
            hasUnsavedChanges: false);
    }
}

/// <summary>Has the server keep a deck that was built of a draft's cards.</summary>
public sealed class DraftDeckSaveToServer(DraftEntryID draft, SerializableDeck deck) : DeckSaveRequest(deck)
{
    protected override void addResponseListeners()
    {
        base.addResponseListeners();
        listen<DraftDeckSaved>(handleSaved);
    }

    protected override void sendRequest() => Session.Write(new SaveDraftDeck(draft, deck));

    private void handleSaved(DraftDeckSaved message)
    {
        if (message.Deck is { } saved && saved.DeckID.Equals(deck.DeckID))
        {
            finish(saved, message.Validation);
        }
    }
}
