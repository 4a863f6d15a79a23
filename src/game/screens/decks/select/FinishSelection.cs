using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.text;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.store;
using vantrel.tips;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>
/// Ends the player's choice of a deck, and the game begins with it. One from a file is saved first: most games only take decks that the server knows.
/// </summary>
public sealed class FinishSelection : Subscriber<DeckSelectorModel>
{
    /// <summary>Whether there was a choice to end. It can have ended without the player, and the screen is still there until the next one is.</summary>
    private bool wasChoosing;

    private StepTask? saving;

    /// <param name="clearSelection">Whether the player goes on without a deck.</param>
    public void Finish(bool clearSelection)
    {
        var context = ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName);

        if (context?.TryGetOne<SelectedDeck>() is not { } result)
        {
            if (!wasChoosing)
            {
                Log.Warning($"Context {BaseSelectDeck.ContextName} not found!");
            }

            return;
        }

        var deck = (Model ?? throw new InvalidOperationException("FinishSelection missing model data.")).SelectedDeck;

        if (!clearSelection && deck is not null && Finder.FindOrThrow<DeckListModel>().IsFromFile(deck))
        {
            saving = saving is { IsEnded: false } ? saving : StartTask(saveAndFinish(deck));
            return;
        }

        result.Deck = clearSelection ? null : deck;

        if (result.Deck is not null)
        {
            Finder.FindOrThrow<LocalDeckListViewState>().See(result.Deck.DeckID);
        }

        if (context.TryGetOne<TournamentProductToSelect>() is { } products)
        {
            products.SelectionMade = deck?.TryGetOne<ProductData>()?.ArchetypeID
                ?? throw new InvalidOperationException("TournamentProductToSelect expected ProductData on the selected deck");
        }

        // Whoever has just built the deck may see others than those of the flavour in which they have played so far. Home goes on with it in all games
        // that begin with that flavour.
        if (Model.TryGetOne<DeckFormatData>() is { GameMode: GameModes.Casual or GameModes.Ranked or GameModes.Gauntlet, DeckFlavor: { } flavor })
        {
            Prefs.Instance.PreferredDeckFlavor.Set(flavor);
        }

        TipProvider.UnderstoodIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        result.SelectionMade = true;
    }

    protected override void modelChanged() => wasChoosing |= ContextObjectUtil.HasContextObject(BaseSelectDeck.ContextName);

    /// <summary>If the server doesn't keep it, the player reads why, and can choose another.</summary>
    private IEnumerator saveAndFinish(DeckComponent deck)
    {
        var save = new SaveDeckFromFile(deck);
        yield return new ShowSpinnerWhile<SaveDeckFromFile>(save, VantrelModalScope.Session);

        if (save.Saved is { } saved && Model?.SelectedDeck == deck)
        {
            Model.SelectedDeck = saved;
            Finish(clearSelection: false);
        }
    }
}
