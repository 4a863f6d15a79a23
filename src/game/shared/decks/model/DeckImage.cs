using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>The picture by which players know a deck: that of a card which they chose for it, or the one that the server gave it.</summary>
public sealed class DeckImage(Attribute<string> cardImage, DeckComponent deck) : ImageLookup
{
    /// <summary>Stands for decks without a picture.</summary>
    public static readonly ArchetypeID DefaultAvatarId = new("ba4ac25e-3d79-41ee-a93a-78224632e693");

    public override ulong Version => cardImage.Version + deck.Version;

    protected override string? imageName()
    {
        var chosen = deck.Piles.TryGetValue(DeckConstants.DECK_BOX_PILE, out var pile) && pile.Count > 0 ? pile.ToArray()[0] : DefaultAvatarId;

        if (!Finder.FindOrThrow<Archetypes>().TryGetArchetype(chosen, out var card)
            || (chosen.Equals(DefaultAvatarId) && !string.IsNullOrEmpty(cardImage.Value)))
        {
            return cardImage.Value;
        }

        return card.GetOne<ImageLookup>().ImageName is { } name ? L.LT(name) : null;
    }
}
