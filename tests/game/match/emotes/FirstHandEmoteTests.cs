/*
 * Starts a match against a local server and stops at the choice over the first hand, where the
 * opponent's picture can already be pressed. Each case then goes one way: a short press must leave
 * the mute button hidden, a long one must bring it up, and a press on that button must turn its
 * label into the one for unmuting.
 */
using vantrel.server;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.emotes;

/// <summary>While players look at their first hand.</summary>
public sealed class FirstHandEmoteTests
{
    /// <summary>A short press on the opponent's picture does nothing yet, so that nobody mutes them by mistake.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    public void Opponent_CanBeMuted(string device)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ben", "secret", "returning-player");
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("7 kindling high-water", "ben");
        game.WaitForThreads(() => game.Selection.CurrentChoice is IMulliganChoice, HeadlessGame.FrameTime);
        game.RunFrames(45);

        var (picture, mute) = (game.Input.PointOf(game.Find<Transform>("TheirPicture")), game.Find<Button>("Mute"));
        press(picture, isLong: false);
        Assert.False(mute.Object.ActiveInHierarchy);
        press(picture, isLong: true);
        Assert.True(mute.Object.ActiveInHierarchy);
        press(game.Input.PointOf(mute), isLong: false);
        Assert.Equal("emote.unmute", game.Find<Text>("Mute").Key);

        void press(Vector2 place, bool isLong)
        {
            // A mouse has no long press here, so the right button takes its part; a finger is told
            // apart by 40 against 0.
            if (device == "mouse")
            {
                game.Input.Click(place, isLong ? PointerButton.Right : PointerButton.Left);
            }
            else
            {
                game.Input.Touch(place, isLong ? 40 : 0);
            }
        }
    }
}
