/*
 * Compares the texts "Actual" and "Shown" of the test match scene, which must agree once the
 * client has shown what it was told. One test steps through nine turns with a button; the other
 * answers fifteen questions of a match on a local server and then checks that the server noted no
 * faults.
 */
using vantrel.match.flow;
using vantrel.server;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;

namespace vantrel.match.tests.flow;

public sealed class ToldMatchTests
{
    /// <summary>Once the player has seen all that was told, the match looks to them as it is.</summary>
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
            // Without this, two texts that are both empty would pass as equal.
            Assert.Contains("health", actual, StringComparison.Ordinal);
            Assert.Equal(actual, game.Texts("Shown").Single());
        }
    }

    [Fact]
    public void BothCopies_FollowAMatchThatIsPlayedNow()
    {
        using var server = LocalServer.Start(new() { IsForDevelopers = true });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Open("test/Match");
        game.Input.Click(game.Find<Button>("Live"));

        for (var answer = 0; answer < 15; answer++)
        {
            game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime, "a question");
            // The offer can be there while queued changes are still being shown, and until those
            // are done the shown text may lag behind.
            game.WaitForThreads(() => !Finder.FindOrThrow<MatchCommandQueue>().Active, HeadlessGame.FrameTime, "the player's copy");
            game.RunFrame();

            // What the player only means to do is seen by them alone.
            if (Selection.Get().CurrentOffer is not MultipleSelectionWithTargetsNode)
            {
                Assert.Equal(game.Texts("Actual").Single(), game.Texts("Shown").Single());
            }

            game.Input.Click(game.Find<Button>("Answer"));
        }

        Assert.Empty(server.Faults());
    }
}
