using System.Collections;
using vantrel.decks.model;
using vantrel.decks.text;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Writes a deck as a text, and has the player share that. Friends see its name and picture, too.</summary>
/// <param name="export">Writes its cards.</param>
/// <param name="name">What the player calls it.</param>
/// <param name="picture">Which one they gave it; null for none.</param>
public sealed class ExportAndShareDeck(ExportDeckCommand export, string name, ArchetypeID? picture) : Command
{
    public ExportAndShareDeck(DeckComponent deck)
        : this(
            new ExportDeckCommand(deck),
            deck.GetOne<NameLookup>().Name ?? "",
            deck.Piles.TryGetValue(DeckConstants.DECK_BOX_PILE, out var pictures) ? pictures.Keys.FirstOrDefault() : null)
    {
    }

    protected override IEnumerator execute()
    {
        yield return export;
        yield return new ShareDeckCommand(export.ExportString, DeckListFormat.Entitle(name, picture ?? DeckImage.DefaultAvatarId, export.ExportString));
    }
}
