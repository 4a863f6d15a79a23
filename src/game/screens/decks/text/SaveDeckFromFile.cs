using System.Collections;
using System.Security.Cryptography;
using System.Text;
using vantrel.cards.archetypes;
using vantrel.decks.commands;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>
/// Has the server keep a deck that lies in a file. It takes the place of the one that was saved of that file before, and has its looks, unless the player has
/// given that one other cards or another name since: then it is theirs.
/// </summary>
public sealed class SaveDeckFromFile(DeckComponent deck) : Command
{
    /// <summary>One of the player's decks; null if that failed, which they know by then.</summary>
    public DeckComponent? Saved { get; private set; }

    protected override IEnumerator execute()
    {
        var former = Decks.Find().All.Values.FirstOrDefault(own => own.Name == deck.Name && isAsItWasSaved(own));
        var copy = (former ?? deck).ToSerializableDeck();
        copy.DeckID = former?.DeckID ?? SerializableDeck.EMPTY_DECKID;
        copy.Piles[DeckConstants.GENERAL_PILE] = deck.Piles[DeckConstants.GENERAL_PILE].ToArray();
        copy.Attributes = new(
        [
            VantrelAttributes.DeckFormatFlavors.Factory(DeckFlavors.OfCards(deck.Piles.Values, former?.DeckID)),
            VantrelAttributes.DeckTags.Factory([sign(deck)]),
        ]);
        var save = new SaveNewDeckCommand(copy);
        yield return save;
        Saved = save.SavedDeck is { DeckID: var id } ? Decks.Find().All[id] : null;
    }

    private static bool isAsItWasSaved(DeckComponent own) =>
        ((ReadOnlyAttributes)own!).GetAttribute(VantrelAttributes.DeckTags).Value?.Contains(sign(own)) == true;

    /// <summary>Other cards or another name give another text. Looks don't matter.</summary>
    private static string sign(DeckComponent deck)
    {
        var cards = deck.Piles.Where(static pile => !DeckConstants.CosmeticsPileNames.Contains(pile.Key))
            .SelectMany(static pile => pile.Value.Select(card => $"{pile.Key} {card.Key} {card.Value}"))
            .Order(StringComparer.Ordinal);
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', cards.Prepend(deck.Name)))));
    }
}
