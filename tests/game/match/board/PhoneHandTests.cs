/*
 * Opens a scene without a server, asks the player to choose, and compares how high the first card
 * of the hand stands before, during and after aiming. The device is set before the scene opens,
 * and the first height is taken only after 20 frames with an offer.
 */
using vantrel.match.board;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.engine.drawing;

namespace vantrel.match.tests.board;

public sealed class PhoneHandTests
{
    /// <summary>There is little room there. Elsewhere the hand stays where it is.</summary>
    [Theory]
    [InlineData("Phone", true)]
    [InlineData("Desktop", false)]
    public void Hand_IsLoweredWhileThePlayerAimsOnTheBoard(string device, bool isLowered)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Host.Options["device"] = device;
        game.Open("test/Choosing");
        game.RunUntil(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        game.RunFrames(20);
        var hand = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];
        var before = game.Input.PointOf(hand).Y;

        game.Find<ChoosingDemo>().Ask("Two of them");
        game.RunFrames(60);
        Assert.Equal(isLowered, game.Find<PhoneHandCollapseStatus>().IsHandCollapsed);
        // Y grows upwards, so lowered means a loss of more than 20.
        Assert.Equal(isLowered, game.Input.PointOf(hand).Y < before - 20);

        // This question needs no aiming, so the hand must return to within 2 of its first height.
        game.Find<ChoosingDemo>().Ask("Anything");
        game.RunFrames(60);
        Assert.InRange(game.Input.PointOf(hand).Y, before - 2, before + 2);
    }
}
