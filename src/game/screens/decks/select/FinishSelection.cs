using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.preferences;
using vantrel.store;
using vantrel.tips;

namespace vantrel.decks.select;

/// <summary>Ends the player's choice of a deck, and the game begins with it.</summary>
public sealed class FinishSelection : Subscriber<DeckSelectorModel>
{
    /// <summary>Whether there was a choice to end. It can have ended without the player, and the screen is still there until the next one is.</summary>
    private bool wasChoosing;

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

        // Whoever has just built the deck may see others than those of the flavour in which they have played so far.
        if (Model.TryGetOne<DeckFormatData>() is { GameMode: GameModes.Casual or GameModes.Ranked, DeckFlavor: { } flavor })
        {
            Prefs.Instance.PreferredDeckFlavor.Set(flavor);
        }

        TipProvider.UnderstoodIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        result.SelectionMade = true;
    }

    protected override void modelChanged() => wasChoosing |= ContextObjectUtil.HasContextObject(BaseSelectDeck.ContextName);
}
