/*
 * Opens the test board and checks what is seen of the two players: the signs on a portrait after
 * its attributes change, and whether each avatar is shown before the entrance, after it and at the
 * end of the game. Both players are looked up anew in AnimationMatchData whenever they are needed,
 * and effects are played to their end frame by frame.
 */
using vantrel.cards.archetypes;
using vantrel.match.hud;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.tests.hud;

/// <summary>The players on the board of "test/Board".</summary>
public sealed class AvatarTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public AvatarTests()
    {
        game.Open("test/Board");
        game.RunFrames(3);
    }

    private static EntityComponent me => AnimationMatchData.Find().Player1Entity!;

    private static EntityComponent opponent => AnimationMatchData.Find().Player2Entity!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Aegis", "", 0, "Aegis")]
    [InlineData("BattleSkillF", "", 0, "Face/Signs/Regeneration")]
    [InlineData("Stunned", "", 0, "Face/Daze")]
    [InlineData("", "DoubleDamage", 0, "Face/Signs/Double")]
    [InlineData("", "", 3, "Face/Blade")]
    [InlineData("Exerted", "", 3, "")]
    public void Portrait_ShowsWhatHasBefallenThePlayer(string status, string keyword, int strength, string sign)
    {
        string[] signs = ["Aegis", "Face/Signs/Regeneration", "Face/Daze", "Face/Signs/Double", "Face/Blade"];
        var portrait = game.All<AvatarStatusParentController>().Single(static one => one.Model == me).Transform;

        me.SetAttribute(VantrelAttributes.StatusList, [status]);
        me.SetAttribute(VantrelAttributes.KeywordList, [keyword]);
        me.SetAttribute(VantrelAttributes.Strength, strength);
        game.RunFrames(5);

        // Every active sign is named, so a case passes only if its own sign is on and the other
        // four are off; the exerted player with strength 3 must show none, not even the blade.
        Assert.Equal(sign, string.Join(", ", signs.Where(one => portrait.Find(one)!.Object.ActiveSelf)));
    }

    [Fact]
    public void Players_EnterOnce_AndWhoHasLostIsNotSeenAgain()
    {
        var avatars = Finder.FindOrThrow<AvatarEffects>();
        avatars.SetInitialAvatarVisibility(isGameInProgress: false);
        game.RunFrames(2);
        Assert.Equal((false, false), (isSeen(me), isSeen(opponent)));

        run(avatars.AnimateAndEnableAvatars());
        Assert.Equal((true, true), (isSeen(me), isSeen(opponent)));
        // Nothing is left to play the second time: the task has ended before a single frame is
        // run.
        Assert.Equal(0, run(avatars.AnimateAndEnableAvatars()));

        // The server may also have the other one fall.
        run(avatars.AnimateGameEnd(me.EntityID, "BlowUpOpposite"));
        Assert.Equal((true, false), (isSeen(me), isSeen(opponent)));

        int run(System.Collections.IEnumerator effect)
        {
            var task = avatars.StartTask(effect);
            var frames = 0;

            // The limit keeps an effect that never ends from hanging the test; the check below
            // then fails.
            for (; !task.IsEnded && frames < 200; frames++)
            {
                game.RunFrame();
            }

            Assert.True(task.IsEnded);
            return frames;
        }
    }

    /// <summary>
    /// A player without an entry among the cards of this layer counts as not seen, just like one
    /// whose entry isn't shown.
    /// </summary>
    private static bool isSeen(DataComponent player) =>
        Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.Max).TryGetValue(player.Composition!, out var shown) && shown.Show;
}
