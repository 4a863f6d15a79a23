using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy;

/// <summary>What things are worth, and what everybody begins with.</summary>
/// <param name="CardPrices">How many shards a single card costs. What isn't in it is not sold.</param>
internal sealed record Economy(IReadOnlyList<Change> Beginning, IReadOnlyDictionary<Rarity, int> CardPrices);
