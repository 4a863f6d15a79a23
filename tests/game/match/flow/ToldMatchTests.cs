using vrk.engine.ui;

namespace vantrel.match.tests.flow;

public sealed class ToldMatchTests
{
    /// <summary>Once the player has seen all that was told, the match looks to him as it is.</summary>
    [Fact]
    public void BothCopies_ReadTheSame_AfterEachTurn()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Match");

        for (var turn = 0; turn < 9; turn++)
        {
            game.Input.Click(game.Find<Button>("Turn"));
            game.RunFrames(60);
            var actual = game.Texts("Actual").Single();
            Assert.Contains("health", actual, StringComparison.Ordinal);
            Assert.Equal(actual, game.Texts("Shown").Single());
        }
    }
}
