using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy;
using vantrel.server.economy.products;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.products;

/// <summary>Asks what there is to buy. The client hears of it again whenever that changes.</summary>
internal sealed class GetAvailableProducts : Request
{
    protected override void Answer(Session session, Account account) => session.Server.Shop.Tell(session, account);
}

/// <param name="Products">In the stall's order.</param>
/// <param name="PriceMap">What each of them costs this player, in every currency.</param>
internal sealed record AvailableProducts(
    [property: JsonPropertyName("availableProducts")] Guid[] Products, Dictionary<Guid, GameAttribute> PriceMap)
{
    public static AvailableProducts Of(IEnumerable<Product> products)
    {
        var all = products.ToArray();
        var prices = all.Where(product => product.Money is null).ToDictionary(product => product.ID, product => new GameAttribute(
            CardAttributes.Price,
            product.Points is { } points ? [new((int)Currency.ExperiencePoints, points)]
            : (GameAttribute[])[new(CardAttributes.Gold, product.Gold), new(CardAttributes.Gems, product.Gems), .. ticketFor(product)]));
        return new AvailableProducts([.. all.Select(product => product.ID)], prices);
    }

    private static GameAttribute[] ticketFor(Product product) => product.Ticket is { } ticket ? [new((int)ticket, 1)] : [];
}
