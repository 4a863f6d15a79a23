using vantrel.cards;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.store.singles;

/// <summary>Prices of single cards: of a rarity, where a card has none of its own.</summary>
public sealed class PriceMap(IReadOnlyDictionary<Rarities, int> byRarity, IReadOnlyDictionary<ArchetypeID, int> exceptions)
{
    /// <exception cref="NotSupportedException">Such cards aren't traded.</exception>
    public int this[Rarities rarity] => byRarity.TryGetValue(rarity, out var price) ? price : throw new NotSupportedException($"No price for rarity:{rarity}");

    /// <inheritdoc cref="this[Rarities]"/>
    public int this[ArchetypeComponent card] => exceptions.TryGetValue(card.ArchetypeID, out var price) ? price : this[rarityOf(card)];

    public bool Has(ArchetypeComponent card) =>
        exceptions.ContainsKey(card.ArchetypeID) || byRarity.ContainsKey(rarityOf(card));

    private static Rarities rarityOf(ArchetypeComponent card) => card.TryGetOne<CardTypeData>()?.Rarity ?? Rarities.Invalid;
}
