/*
 * Looks once, on start, for the deck in the preferences, and hands its composition to the
 * SubscriptionProvider beside it or hides the object.
 */
using vantrel.decks.formats;

namespace vantrel.landing;

/// <summary>Shows the deck with which players go on.</summary>
public sealed class LastDeck : Component
{
    protected override void OnStarted()
    {
        if (PregameDeckFormatUtil.FindDeckFromPrefs() is { } deck)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = deck.Composition;
        }
        else
        {
            Object.SetActive(false);
        }
    }
}
