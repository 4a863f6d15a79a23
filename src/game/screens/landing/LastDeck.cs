using vantrel.decks.formats;
using vantrel.decks.model;

namespace vantrel.landing;

/// <summary>Shows the deck on which the choice opens: the one that the player chose last, or else the first.</summary>
public sealed class LastDeck : Component
{
    protected override void OnStarted()
    {
        var flavor = PregameDeckFormatUtil.GetDeckFormatNameFromPrefs();
        var decks = VantrelDecks.GetDecksForFlavor(flavor);
        var chosen = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor(flavor);

        if ((chosen is not null && decks.TryGetValue(chosen, out var deck)) || (deck = decks.Values.FirstOrDefault()) is not null)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = deck.Composition;
        }
        else
        {
            Object.SetActive(false);
        }
    }
}
