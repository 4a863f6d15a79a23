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
}
