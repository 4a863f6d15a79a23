/*
 * Signs in a new player, with or without a server that still introduces players, and checks what
 * the game says about totems. One test reads the tooltip of the grey gold button in the purchase
 * dialog, the other points at the look rows of the player's table. Both look for the sentence in
 * `notYet`, which has to match the game's wording exactly.
 */
using vantrel.looks.customizer;
using vantrel.navigation;
using vantrel.store;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.tests.store;

public sealed class TotemsForNewPlayersTests
{
    private const string notYet = "You can buy totems once all six lamps burn.";

    /// <summary>They lack the gold as well, but that is the smaller trouble. Other things wait for that alone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnotherTotem_IsForSale_OnceThePlayerIsIntroduced(bool isIntroduced)
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.Store), server: new() { IntroducesPlayers = !isIntroduced });
        // With isIntroduced false both sides are true: the totem must give this reason. With true
        // both are false, and another reason has to stand there.
        Assert.Equal(!isIntroduced, whyNot(ProductTypes.Collectibles) == notYet);
        Assert.NotEqual(notYet, whyNot(ProductTypes.Sleeve));

        string? whyNot(ProductTypes type)
        {
            // First throws if no such product has this price, so an empty store can't pass.
            var product = Finder.FindOrThrow<ProductProvider>().All.First(one => one.ProductType == type && one.GetPrice(CurrencyTypes.VantrelBux) is not null);
            Finder.FindOrThrow<ConfirmPurchaseDialog>().Activate(product.Composition!);
            game.Settle();
            Assert.False(game.Find<Button>("gold").Interactable);
            return (string?)game.Find<Button>("gold").GetComponentOrThrow<TooltipSource>().Data;
        }
    }

    [Fact]
    public void WhoeverPointsAtSuchATotem_OnTheirTable_ReadsItToo()
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.Profile), server: new() { IntroducesPlayers = true });
        game.Input.Click(game.Find<Button>("SetTable"));
        game.Settle();
        var rows = game.All<LookRow>().Where(static row => row.Object.ActiveInHierarchy).ToArray();
        game.Input.MoveMouse(game.Input.PointOf(rows[0]));
        game.RunFrames(60);
        // Checked first, so that the sentence below can come from the last row alone.
        Assert.DoesNotContain(notYet, game.Texts());
        game.Input.MoveMouse(game.Input.PointOf(rows[^1]));
        game.WaitForThreads(() => game.Texts().Contains(notYet), HeadlessGame.FrameTime);
    }
}
