using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.singles;

/// <summary>Asks for the cards that have other prices than their rarity. There are none.</summary>
internal sealed class RequestOverridePrices : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new OverridePrices([], []));
}

internal sealed record OverridePrices(Dictionary<Guid, int> BuyPrices, Dictionary<Guid, int> SellPrices);
