using vantrel.decks.model;

namespace vantrel.decks.select;

/// <summary>Has the deck with which the player goes into a match stand first from now on.</summary>
public sealed class SetUsedTimeForSelectedDeck : Subscriber<DeckSelectorModel>
{
    public void SetTime()
    {
        if (Model?.SelectedDeck is { } deck)
        {
            Finder.FindOrThrow<DeckLastEditedTimes>().SetTimeForDeck(deck.DeckID);
        }
    }
}
