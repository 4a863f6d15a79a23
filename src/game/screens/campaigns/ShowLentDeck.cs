using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.contents;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.decks;

namespace vantrel.campaigns;

/// <summary>Has the player look through the deck that they are lent for a match.</summary>
/// <param name="title">For a deck that has no name.</param>
/// <param name="scope">Another one than that of a question from which the player gets here.</param>
public sealed class ShowLentDeck(DeckID id, string title, VantrelModalScope scope = VantrelModalScope.Session) : Command
{
    protected override IEnumerator execute()
    {
        if (Finder.FindOrThrow<DeckContentsProvider>().All.TryGetValue(id, out var lent))
        {
            var deck = lent.ToSerializableDeck();
            yield return new ShowDeckPreview(deck, deck.Attributes.GetAttribute(VantrelAttributes.DeckName).Value?.DisplayText ?? title, scope);
        }
        else
        {
            Log.Error($"Couldn't find deck content data for deck {id}.");
        }
    }
}
