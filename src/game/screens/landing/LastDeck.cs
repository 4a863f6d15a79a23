using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.services;
using vrk.core.util;

namespace vantrel.landing;

/// <summary>Shows the deck that the player chose last. The choice of a deck opens on it.</summary>
public sealed class LastDeck : Component
{
    protected override void OnStarted()
    {
        var flavor = PregameDeckFormatUtil.GetDeckFormatNameFromPrefs();
        var decks = VantrelDecks.GetDecksForFlavor(flavor);

        if (Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor(flavor) is { } chosen && decks.TryGetValue(chosen, out var deck))
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = deck.Composition;
        }
        else
        {
            Object.SetActive(false);
        }
    }
}
