/*
 * Opens the preview of a deck that isn't the player's own and reads the texts on the screen. One
 * test gets there through the button of a deck product in the store, the other by executing the
 * command with a deck made by hand. Both settle the game before they read, since the texts are
 * those of the finished screen.
 */
using vantrel.cards.archetypes;
using vantrel.decks.contents;
using vantrel.decks.model;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.tests.decks.contents;

public sealed class DeckContentsTests
{
    /// <summary>The first time there is a tip about it, too.</summary>
    [Fact]
    public void Player_LooksThroughADeck_BeforeBuyingIt()
    {
        using var game = new SignedInGame("just-introduced", server: new() { IntroducesPlayers = true });
        var product = Archetypes.Find().All.Values.First(static thing => thing.Composition!.Has<DeckProductData>());
        var button = game.Build<PreviewDeckProductButton>("<SubscriptionProvider/><PreviewDeckProductButton/>");
        button.GetComponent<SubscriptionProvider>()!.Data = product.Composition;
        game.RunFrame();
        button.PreviewDeckProduct();
        game.Settle();

        var deck = Finder.FindOrThrow<DeckContentsProvider>().All[product.Composition!.GetOne<DeckProductData>().DeckID!];
        var first = Archetypes.Find().All[DeckUtil.GetMainDeck(deck).Keys.First()];
        Assert.Contains(first.GetOne<NameLookup>().Name, game.Texts());
        // This deck has no market, so the heading that the other test looks for must be missing.
        Assert.DoesNotContain("Market", game.Texts());
        Assert.Contains(L.LT("tip.contents.words"), game.Texts());
    }

    /// <summary>In a tournament they can't open it anywhere else.</summary>
    [Fact]
    public void Player_FindsTheMarketBelowTheDeck()
    {
        using var game = new SignedInGame();
        var cards = Archetypes.Find().All.Values.Where(static card => card.GetAttribute(VantrelAttributes.SetNumber).Value == 3).ToArray();
        var deck = new SerializableDeck
        {
            Piles =
            {
                ["GeneralPile"] = [.. cards[..30].Select(static card => card.ArchetypeID)],
                ["ConjurePile"] = [.. cards[30..35].Select(static card => card.ArchetypeID)],
            },
        };
        CommandUtil.Execute(new ShowDeckPreview(deck, "Harbour"));
        game.Settle();
        // Only the texts under the market's own element, so a name from the deck above can't
        // satisfy the checks.
        string[] market = [.. game.Texts("Market")];
        Assert.Equal("Market", market[0]);
        Assert.All(cards[30..35], card => Assert.Contains(card.GetOne<NameLookup>().Name, market));
    }
}
