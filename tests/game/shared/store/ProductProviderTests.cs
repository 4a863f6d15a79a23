/*
 * Feeds the product provider with messages as the server would send them and checks the products,
 * prices and versions that come of it. The constructor adds the services, runs a frame, connects
 * the session and only then requests the products; the answers come when the test passes them to
 * session.Receive. The one long test builds on its own earlier steps, so their order can't be
 * changed freely: prices arrive, change, are left out of a message and are asked for again.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.content.messages;
using vantrel.scenes;
using vantrel.store;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.testing;

namespace vantrel.tests.store;

public sealed class ProductProviderTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly KnownCards archetypes;
    private readonly DynamicContentProvider content;
    private readonly ProductProvider products;

    public ProductProviderTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<EventDispatcher>();
        archetypes = game.AddService<KnownCards>();
        content = game.AddService<DynamicContentProvider>();
        products = game.AddService<ProductProvider>();
        game.RunFrame();
        session.Connect();
        products.Request();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Products_HaveThePricesOfThisPlayer_AlsoPortraits()
    {
        // One product for each way into the list: a deck on sale, a portrait known by its card
        // type, and a sleeve that the player already owns. The last ID has no archetype behind it.
        var deck = archetypes.Add(VantrelAttributes.ProductType.Factory(ProductTypes.Decks), VantrelAttributes.Purchaseable.Factory(true)).ArchetypeID;
        var portrait = archetypes.Add(VantrelAttributes.CardType.Factory(CardTypes.Avatar)).ArchetypeID;
        var owned = archetypes.Add(VantrelAttributes.ProductType.Factory(ProductTypes.Sleeve)).ArchetypeID;
        var unknown = Guid.NewGuid();
        Assert.False(products.ProductPurchased(owned));

        session.Receive($$$"""{"name":"AllPurchasedDisplayProducts","value":{"displayProducts":["{{{owned}}}"]}}""");
        tellPrice(900);

        Assert.True(products.Initialized);
        // The ID without an archetype is dropped, and the owned sleeve is added though it isn't on
        // sale. Only the deck has an entry in the price map.
        Assert.Equal([portrait, deck, owned], products.All.Select(product => product.ArchetypeID));
        Assert.Equal(deck, Assert.Single(products.ThemeDecks).ArchetypeID);
        Assert.True(products.ProductPurchased(owned));
        var product = products.Lookup[deck];
        // tellPrice(900) sends 900 and a tenth of it, so 900 and 90 are expected.
        Assert.Equal([(CurrencyTypes.VantrelBux, 900f), (CurrencyTypes.RealCurrency, 90f)], product.Prices.Select(price => (price.Currency, price.Price)));
        Assert.Null(product.GetPrice(CurrencyTypes.VantrelStones));
        Assert.False(products.Lookup[owned].HasAnyPrice);

        // The product from before is kept on purpose: the comparison shows that the new price
        // moves its version or the provider's, by which others can notice the change.
        var version = (product.Version, products.Version);
        tellPrice(400);
        Assert.Equal(400, products.Lookup[deck].GetPrice(CurrencyTypes.VantrelBux)!.Price);
        Assert.NotEqual(version, (product.Version, products.Version));

        // Portraits stay products when the player has them.
        session.Receive($$$"""{"name":"AllPurchasedDisplayProducts","value":{"displayProducts":["{{{portrait}}}"]} }""");
        // This message names neither the portrait nor any prices. The portrait stays because it
        // was bought, and the deck keeps its 400, since a missing price map doesn't wipe known
        // prices.
        session.Receive($$$"""{"name":"AvailableProducts","value":{"availableProducts":["{{{deck}}}"]} }""");
        Assert.True(products.Lookup.ContainsKey(portrait));
        Assert.Equal(400, products.Lookup[deck].GetPrice(CurrencyTypes.VantrelBux)!.Price);
        // Puts the portrait on sale again; without this its absence after the deletion would prove
        // nothing.
        tellPrice(400);

        // The content changes while they play: what is gone can't be bought, and the prices are asked for anew.
        var asked = session.Written.Count;
        content.DispatchEvent(new ProductContentData { DeletedProducts = [portrait] });
        Assert.DoesNotContain(portrait, products.AvailableProducts);
        Assert.True(session.Written.Count > asked);

        // Three braces enclose a value here, so the single ones of the JSON stay text. The spaces
        // between closing braces keep three of them from standing together.
        void tellPrice(int gold) => session.Receive($$$"""
            {"name":"AvailableProducts","value":{"availableProducts":["{{{portrait}}}","{{{unknown}}}","{{{deck}}}"],"priceMap":{"{{{deck}}}":
            {"name":77381929,"value":[{"name":400390,"value":{{{gold}}} },{"name":2012906479,"value":{{{gold / 10}}} }]} } } }
            """);
    }
}
