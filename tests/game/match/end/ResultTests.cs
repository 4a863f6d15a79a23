/*
 * Checks how the result of a match is shown and left again on the test board. Each test waits for
 * the first offer, so that a match is running, and then brings about the end itself, either by
 * showing the dialog or by running the command that animates it. Leaving is noticed through the
 * Left event of CurrentMatch, to which the tests subscribe before the dialog appears.
 */
using vantrel.demoMode;
using vantrel.match.dialogs;
using vantrel.match.end;
using vantrel.match.state;
using vrk.core.match.messages;
using vrk.core.match.selection;

namespace vantrel.match.tests.end;

public sealed class ResultTests
{
    /// <summary>Visitors may have left before their match was over. Everybody else has to press something.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Result_GoesByItself_OnlyAtAFair(bool isFair)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunUntil(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        DemoMode.Activated = isFair;
        var hasLeft = false;
        game.Find<CurrentMatch>().Left += () => hasLeft = true;

        game.Find<EndGameDialogRenderer>().Show(new GameEnded());
        // Nothing is pressed in these 600 frames, so only the dialog itself can have caused the
        // leaving.
        game.RunFrames(600);
        Assert.Equal(isFair, hasLeft);
    }

    [Theory]
    [InlineData(PointerButton.Left)]
    [InlineData(PointerButton.Right)]
    [InlineData(PointerButton.Middle)]
    public void AnyButtonOfTheMouse_LeadsOnFromTheResult(PointerButton button)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunUntil(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        var hasLeft = false;
        game.Find<CurrentMatch>().Left += () => hasLeft = true;

        game.Find<EndGameDialogRenderer>().Show(new GameEnded());
        game.RunFrames(90);
        // The click goes to a fixed point and not to a button that was looked up, since the place
        // should not matter.
        game.Input.Click(400, 400, button);
        Assert.True(hasLeft);
    }

    [Fact]
    public void ListOfCards_DoesNotHideWhoHasLost()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunUntil(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        game.RunFrames(2);
        var (dialogs, player) = (game.Find<RevealDialogInstantiator>(), AnimationMatchData.Find().Player1Entity!);
        dialogs.OpenAvatarChildrenReveal(player);
        game.RunFrames(30);
        // Makes sure that the list was open, or its absence after the end would prove nothing.
        Assert.True(dialogs.RevealIsOpened);

        CommandUtil.Execute(new AnimateGameEndCommand(player.EntityID));
        game.RunFrames(2);
        Assert.False(dialogs.RevealIsOpened);
    }
}
