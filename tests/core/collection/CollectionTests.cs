/*
 * Checks how a player's card counts follow server messages. xUnit makes a new instance for each
 * test case, so every case starts with its own game, a connected fake session and a collection
 * whose source reads from that session. Tests feed messages in through session.Receive and read
 * the effect from the collection, or from session.Written for what was sent back. Counts mean
 * something only after load() has delivered the starting snapshot.
 */
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.zarnServer.messages;
using vrk.testing;

namespace vrk.core.tests.collection;

public sealed class CollectionTests : IDisposable
{
    private static readonly ArchetypeID card = new("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d01");
    private static readonly ArchetypeID pack = new("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d02");

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly Collection collection;

    public CollectionTests()
    {
        session = game.AddService<FakeSession>();
        collection = game.AddService<Collection>();
        collection.SetSource(new ZarnCollectionSource(session));
        session.Connect();
        collection.Request();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Counts_FollowWhatThePlayerGetsAndLoses()
    {
        // Additions that arrive before the snapshot are dropped: the total after load() is 3, not
        // 4.
        session.Receive(new ItemsAddedToCollection { Items = [item(card)] });
        Assert.Empty(collection.CardCounts);

        load();
        Assert.Equal((3, 2, 1), (collection.GetTotalCount(card), collection.GetTradeableCount(card), collection.GetNontradableCount(card)));
        Assert.Equal(0, collection.GetTotalCount(pack));

        // One message raises the version by one, however many items it carries: two packs here,
        // one step.
        var version = collection.Version;
        session.Receive(new ItemsAddedToCollection { Items = [item(pack), item(pack)] });
        Assert.Equal((2, version + 1), (collection.GetTotalCount(pack), collection.Version));

        // Taking away 2 tradable and 1 nontradable brings the card to zero, which removes its key
        // instead of leaving a zero entry.
        session.Receive(new ItemsRemovedFromCollectionById { Items = [count(card, 2, 1)] });
        Assert.DoesNotContain(card, collection.CardCounts.Keys);
    }

    [Theory]
    [InlineData("{}", 0)]
    [InlineData("""{"DecrementItemCount":true}""", 0)]
    [InlineData("""{"DecrementItemCount":"no"}""", 0)]
    [InlineData("""{"DecrementItemCount":false}""", 1)]
    public void OpenedProducts_AreGone_UnlessTheServerSaysOtherwise(string additionalData, int left)
    {
        load();
        session.Receive(new ItemsAddedToCollection { Items = [item(pack)] });
        // With $$ only doubled braces interpolate, so the closing braces of the JSON are kept
        // apart by a space.
        session.Receive($$"""
            {"name":"ProductsOpened","value":{
                "additionalData":{{additionalData}},
                "items":[{"archetypeID":"{{card}}","isTradable":true}],
                "products":[{"archetypeID":"{{pack}}","isTradable":true}]
            } }
            """);

        Assert.Equal((left, 4), (collection.GetTotalCount(pack), collection.GetTotalCount(card)));
    }

    [Fact]
    public void NegativeCount_IsNone_AndTheServerHearsOfIt()
    {
        game.ExpectsErrors = true;
        load();
        // Drops what the setup sent, so that Assert.Single below sees the error report alone.
        session.Written.Clear();
        session.Receive(new ItemsRemovedFromCollectionById { Items = [count(card, 5, 0)] });

        // 2 - 5 = -3 is read as 0, while the nontradable count stays at 1 - 0 = 1.
        Assert.Equal((0, 1), (collection.GetTradeableCount(card), collection.GetNontradableCount(card)));
        Assert.Contains($"Error: Collection negative: {card}, Count.Tradable = -3", game.Log);
        var report = Assert.IsType<LogClientError>(Assert.Single(session.Written));
        Assert.Equal(("CollectionError", "True", "-3"), (report.Name, report.DebugInfo["IsTradable"], report.DebugInfo["Value"]));
    }

    [Fact]
    public void NextSession_AsksAgainByItself()
    {
        load();
        session.Written.Clear();

        session.Disconnect();
        Assert.Equal((false, 0), (collection.Initialized, collection.GetTotalCount(card)));
        // Connecting again is enough to send one new request, without a second call of Request().
        session.Connect();
        Assert.Single(session.Written);
        load();
        Assert.Equal(3, collection.GetTotalCount(card));
    }

    private static Item item(ArchetypeID id) => new() { ArchetypeID = id, IsTradable = true };

    private static CollectionCount count(ArchetypeID id, int tradable, int nontradable) =>
        new() { archetypeID = id, tradable = tradable, nontradable = nontradable };

    private void load() => session.Receive(new CollectionCountFound { collectionCountList = [count(card, 2, 1), count(pack, 0, 0)] });
}
