using vantrel.server.cards;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.rewards.chests;

namespace vantrel.server.economy;

/// <summary>What things are worth, and what everybody begins with.</summary>
/// <param name="CardPrices">How many shards a single card costs. What isn't in it is not sold.</param>
/// <param name="SalePrices">How many shards players get for a card of theirs.</param>
/// <param name="Chests">By what they are in collections.</param>
/// <param name="Packs">What is in them.</param>
internal sealed record Economy(
    IReadOnlyList<Change> Beginning, IReadOnlyDictionary<Rarity, int> CardPrices, IReadOnlyDictionary<Rarity, int> SalePrices,
    IReadOnlyDictionary<Guid, Chest> Chests, PackRules Packs)
{
    /// <summary>There is a chest of each, since players win them in all kinds of ways.</summary>
    public static readonly string[] Metals = ["bronze", "silver", "golden", "diamond"];

    /// <summary>The chest that has this metal in its name.</summary>
    public Chest ChestOf(string metal) => FindChest(metal)!;

    public Chest? FindChest(string metal) => Chests.Values.FirstOrDefault(chest => chest.Name.StartsWith(metal, StringComparison.OrdinalIgnoreCase));

    /// <summary>What cards are worth in gold, of which one is two shards.</summary>
    public int GoldFor(IEnumerable<(Card Card, int Count)> cards) => cards.Sum(pile => CardPrices.GetValueOrDefault(pile.Card.Rarity) * pile.Count) / 2;
}
