using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy;
using vantrel.server.sessions;

namespace vantrel.server.conversations.singles;

/// <summary>Asks what single cards cost, and what players get for theirs.</summary>
internal sealed class RequestSinglesPrices : Request
{
    protected override void Answer(Session session, Account account)
    {
        var economy = session.Server.Content.Get<Economy>();
        session.CardPrices.Tell(economy, SinglesPrices.Of(economy));
    }
}

/// <summary>In shards. What isn't in it is not traded.</summary>
internal sealed record SinglesPrices(IReadOnlyDictionary<Rarity, int> BuyPrices, IReadOnlyDictionary<Rarity, int> SellPrices)
{
    public static SinglesPrices Of(Economy economy) => new(economy.CardPrices, economy.SalePrices);
}
