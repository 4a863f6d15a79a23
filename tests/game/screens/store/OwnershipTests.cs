/*
 * Feeds a product's purchase limit, its count and its purchase into a headless game with a faked
 * session, and compares the validator's verdict with the expected ownership. The services must
 * stand before the session connects, and both requests go out before their answers are received by
 * hand. The scene object with the validator comes last, and gets two frames to take in the
 * product.
 */
using vantrel.cards.archetypes;
using vantrel.scenes;
using vantrel.store;
using vantrel.store.validators;
using vrk.core.collection;

namespace vantrel.tests.store;

public sealed class OwnershipTests
{
    /// <summary>What can still be bought isn't shown as owned, and the other way round.</summary>
    [Theory]
    [InlineData(0, 3, true, false)]
    [InlineData(1, 0, false, false)]
    [InlineData(1, 1, false, true)]
    [InlineData(1, 0, true, true)]
    [InlineData(2, 1, true, false)]
    [InlineData(2, 2, false, true)]
    public void Product_IsOwned_OnceThePlayerNeedsNoMoreOfIt(int limit, int count, bool isPurchased, bool isOwned)
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        game.AddService<EventDispatcher>();
        var archetypes = game.AddService<KnownCards>();
        var product = archetypes.Add(VantrelAttributes.ProductType.Factory(ProductTypes.Sleeve), VantrelAttributes.MaximumNumberOfPurchases.Factory(limit));
        game.AddService<ProductProvider>();
        var collection = game.AddService<Collection>();
        collection.SetSource(new ZarnCollectionSource(session));
        game.RunFrame();
        session.Connect();
        Finder.FindOrThrow<ProductProvider>().Request();
        collection.Request();
        session.Receive(
            $$$"""{"name":"CollectionCountFound","value":{"collectionCountList":[{"archetypeID":"{{{product.ArchetypeID}}}","tradable":0,"nontradable":{{{count}}}}]}}""");
        // Without a purchase the list stays empty. The row (1, 0, true, true) is owned through
        // this message alone, as its count is 0.
        session.Receive($$$"""{"name":"AllPurchasedDisplayProducts","value":{"displayProducts":[{{{(isPurchased ? $"\"{product.ArchetypeID}\"" : "")}}}]}}""");
        session.Receive("""{"name":"AvailableProducts","value":{"availableProducts":[]}}""");

        var place = new SceneObject("Place");
        var provider = place.AddComponent<SubscriptionProvider>();
        var validator = place.AddComponent<ArchetypeUnownedValidator>();
        provider.Data = product.Composition;
        game.RunFrames(2);

        // The validator passes what isn't owned, hence the negation: one copy of two still passes,
        // two of two don't.
        Assert.Equal(!isOwned, validator.Validate);
    }
}
