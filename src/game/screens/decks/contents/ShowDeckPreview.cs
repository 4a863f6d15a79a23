using System.Collections;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.decks.model;
using vantrel.prompts;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.contents;

/// <summary>
/// Has the player look through a deck that they are given, and ends when they have. If it is one of the ready-made decks, they also see what that is
/// about.
/// </summary>
/// <param name="serializableDeck">The deck; it can be one that the client knows nothing else of.</param>
/// <param name="deckPreviewTitle">In the player's language.</param>
/// <param name="scope">Another one than that of a question from which the player gets here: those of one scope wait for each other.</param>
public sealed class ShowDeckPreview(SerializableDeck serializableDeck, string deckPreviewTitle, VantrelModalScope scope = VantrelModalScope.Session) : Command
{
    public ShowDeckPreview(DeckComponent deck)
        : this(deck.ToSerializableDeck(), deck.GetOne<NameLookup>().Name ?? "")
    {
    }

    protected override IEnumerator execute()
    {
        var definition = serializableDeck.Attributes.GetAttribute(VantrelAttributes.DeckDefinitionID).Value;
        var theme = definition is null ? null : Finder.FindOrThrow<ProductProvider>().ThemeDecks
            .Select(static product => Archetypes.Find().TryGetArchetype(product.ArchetypeID, out var archetype) ? archetype : null)
            .FirstOrDefault(archetype => definition.Equals(archetype?.GetAttribute(VantrelAttributes.DeckDefinitionID).Value));
        var data = new DataComposition(
            new BasicName(deckPreviewTitle),
            new BasicDescription(((ReadOnlyAttributes?)theme ?? serializableDeck.Attributes).GetAttribute(VantrelAttributes.Description).Value?.DisplayText),
            new ArchetypeSourceData(ArchetypeSourceData.Sources.DeckPreview));

        if (theme is not null)
        {
            data.Add(new BasicImage(theme.GetAttribute(VantrelAttributes.CardImage).Value));
        }

        // Under its identifier it would count as one that the player has just got.
        var shown = new SerializableDeck { Name = serializableDeck.Name, Attributes = serializableDeck.Attributes, Piles = serializableDeck.Piles };

        foreach (var component in VantrelDecks.Create(shown).Composition!)
        {
            if (theme is null || component is not ImageLookup)
            {
                data.Add(component.Clone());
            }
        }

        yield return new DisplayVantrelPrompt(scope, new DeckContentsPrompt(data, "event"));
    }
}
