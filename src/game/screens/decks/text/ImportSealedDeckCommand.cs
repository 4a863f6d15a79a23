using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>Makes a deck of the one that the player had in their last run of a kind, as it is.</summary>
/// <param name="decks">All of the player's, with those that no list shows.</param>
/// <param name="targetTag">What the server calls decks of such runs.</param>
/// <param name="nameLoc">What the new deck is called, in the player's language.</param>
public sealed class ImportSealedDeckCommand(Decks decks, string targetTag, string nameLoc) : ImportDeckCommand
{
    public const string DraftTag = "LastDraftDeck";
    public const string ForgeTag = "LastForgeDeck";

    /// <summary>Null if the player has had no such run yet.</summary>
    public static DeckComponent? Find(Decks decks, string tag) => decks.All.Values.FirstOrDefault(
        deck => ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.DeckTags).Value?.Contains(tag) == true);

    protected override IEnumerator execute()
    {
        if (Find(decks, targetTag)?.ToSerializableDeck() is { } last)
        {
            var attributes = new MutableAttributes();
            attributes.SetAttribute(VantrelAttributes.DeckFormatFlavors, [DeckFormatData.DefaultDeckFlavor]);
            last.Piles.Remove(DeckConstants.SIDEBOARD_PILE);
            ImportedDeck = VantrelDecks.Create(new SerializableDeck { Name = nameLoc, Attributes = attributes.AsReadOnly, Piles = last.Piles });
        }

        yield break;
    }
}
