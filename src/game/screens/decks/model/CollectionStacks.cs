using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.model;

/// <summary>All cards there are, with how many of each the player can put into decks.</summary>
public sealed class CollectionStacks(BasicMana basicMana) : CountedStacks(ArchetypeSourceData.Sources.Collection, basicMana)
{
    private readonly Archetypes archetypes = Archetypes.Find();
    private readonly Collection collection = Collection.Find();

    public ulong CollectionVersion => collection.Version + archetypes.Version;

    protected override ulong sourceVersion => CollectionVersion;

    protected override bool count(Dictionary<ArchetypeID, int> counts)
    {
        // The session may end while a screen still shows them.
        if (!archetypes.Initialized)
        {
            return false;
        }

        // By the attributes alone: thousands of cards would be made whole otherwise.
        foreach (var (id, card) in archetypes.All)
        {
            // Special cards only come up in matches, but for pictures and avatars.
            if (card.GetAttribute(VantrelAttributes.CardType).Value is { } type
                && (card.GetAttribute(VantrelAttributes.Rarity).Value != Rarities.Special || type is CardTypes.DeckImage or CardTypes.Avatar))
            {
                counts[id] = collection.GetTotalCount(id);
            }
        }

        foreach (var id in BasicMana.NonPremium.Values.Concat(BasicMana.Premium.Values).SelectMany(static cards => cards))
        {
            counts[id] = DeckConstants.ARBITRARY_MANA_MAX;
        }

        return true;
    }
}
