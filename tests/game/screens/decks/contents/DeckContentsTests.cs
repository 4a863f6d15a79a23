using vantrel.decks.contents;
using vantrel.decks.model;
using vantrel.store;
using vrk.core.archetypes;

namespace vantrel.tests.decks.contents;

public sealed class DeckContentsTests
{
    [Fact]
    public void Player_LooksThroughADeck_BeforeBuyingIt()
    {
        using var game = new SignedInGame();
        var product = Archetypes.Find().All.Values.First(static thing => thing.Composition!.Has<DeckProductData>());
        var button = game.Build<PreviewDeckProductButton>("<SubscriptionProvider/><PreviewDeckProductButton/>");
        button.GetComponent<SubscriptionProvider>()!.Data = product.Composition;
        game.RunFrame();
        button.PreviewDeckProduct();
        game.Settle();

        var deck = Finder.FindOrThrow<DeckContentsProvider>().All[product.Composition!.GetOne<DeckProductData>().DeckID!];
        var first = Archetypes.Find().All[DeckUtil.GetMainDeck(deck).Keys.First()];
        Assert.Contains(first.GetOne<NameLookup>().Name, game.Texts());
    }
}
