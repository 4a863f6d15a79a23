using vantrel.context;
using vantrel.store;
using vantrel.tips;

namespace vantrel.decks.select;

/// <summary>Ends the player's choice of a deck, and the game begins with it.</summary>
public sealed class FinishSelection : Subscriber<DeckSelectorModel>
{
    private bool isFinished;

    /// <param name="clearSelection">Whether the player goes on without a deck.</param>
    public void Finish(bool clearSelection)
    {
        var context = ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName);

        if (context?.TryGetOne<SelectedDeck>() is not { } result)
        {
            // The screen is still there until the next one is, and players may press once more.
            if (!isFinished)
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

        TipProvider.UnderstoodIfAny(TipProvider.Player_Enters_Expedition_Deck_Select);
        result.SelectionMade = isFinished = true;
    }
}
