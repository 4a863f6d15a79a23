/*
 * Covers card backs that change with draft wins, seen from two places: the prompt at the draft
 * entrance, where their tiers can be leafed through, and the account's table, where a back can be
 * bought and taken without leaving.
 */
using vantrel.looks.customizer;
using vantrel.navigation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.looks;

public sealed class GrowingLooksTests
{
    [Fact]
    public void WhoeverEntersADraft_LeafsThroughWhatTheirCardsCanBecome()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        game.Input.Click(game.All<Text>().Find(static text => text.Value == "Draft")!);
        game.Settle();
        game.Input.Click(game.Find<Button>("growing"));
        game.Settle();
        Assert.Contains("Tier I", game.Texts("Prompts"));
        Assert.Contains("Draft wins to Tier I: 1", game.Texts("Prompts"));

        foreach (var tier in new[] { "Tier II", "Tier III", "Tier I" })
        {
            game.Input.Click(game.Find<Button>("After"));
            Assert.Contains(tier, game.Texts("Prompts"));
        }
    }

    [Fact]
    public void WhoeverBuysThemAtTheTable_TakesThemAtOnce()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.Profile));
        press(game.Find<Button>("SetTable"));
        press(game.Find<Toggle>("cards"));
        // Find clicks one back after the other until a tier is named on the screen. press then
        // clicks the found one once more and lets the game settle.
        press(game.All<Button>("backs").Find(back =>
        {
            game.Input.Click(back);
            return game.Texts().Contains("Tier I");
        })!);
        press(game.Find<Button>("Buy"));
        press(game.Find<Button>("gold"));
        // A look that isn't owned can't be saved. ValidateSave turns true once the purchase has
        // arrived, and "Take" would come too early before that.
        game.WaitForThreads(() => game.Find<PlaymatCustomizerController>().ValidateSave(out _), 0.03);
        press(game.Find<Button>("Take"));
        game.WaitForThreads(() => !game.Find<PlaymatCustomizerController>().IsDifferent, 0.03);

        void press(Selectable control)
        {
            game.Input.Click(control);
            game.Settle();
        }
    }
}
