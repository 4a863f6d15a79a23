/*
 * Sends guide actions straight to a client in a running match and checks, after set numbers of
 * frames, whether the words, the arrow and the popup are there. The constructor starts a match on
 * a local server and waits for the first question, so every test begins where the player can act.
 * All actions go through tell, which itself runs one frame. Where a press must do no more than
 * close a popup, the tests look at what the session has written.
 */
using vantrel.localization;
using vantrel.match.guidance;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.arrows;
using vantrel.match.guidance.popups;
using vantrel.match.hud;
using vantrel.match.selection.input;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vantrel.server;
using vrk.core.ids;
using vrk.core.match.messages;
using vrk.engine.drawing;

namespace vantrel.match.tests.guidance;

/// <summary>How somebody guides the player through a match: by words, by an arrow, and by what has to be read first.</summary>
public sealed class GuideTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public GuideTests()
    {
        game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.1;health=25;power=7x1.1;hand=1.7,1.11;play=1.10,1.8 30x1.3;play=1.31 1.begins");
        game.WaitForQuestion();
    }

    private bool hasWords => game.Find<GuideWords>("Words").IsShown;

    private bool hasArrow => game.Find<Line>("Arrow").Object.ActiveSelf;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Arrow_ComesAfterItsTime_AndNeverAgainOnceItWasHidden()
    {
        var arrow = new ShowArrow { Handle = new ArrowID(Guid.NewGuid()), EntityIDs =
        [
            AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0].EntityID,
        ], Label = new UnlocalizedText("This one."), WaitMilliseconds = 2500 };
        tell(arrow);
        // Counting the frame in tell, nothing is there after 29 frames, the words are there after
        // 35, and the arrow only by 80.
        game.RunFrames(28);
        Assert.Equal((false, false), (hasWords, hasArrow));
        game.RunFrames(6);
        Assert.Equal((true, false), (hasWords, hasArrow));
        game.RunFrames(45);
        Assert.Equal((true, true), (hasWords, hasArrow));

        // The arrow is told again under the handle that was just hidden, and 91 frames, more than
        // the 80 that were enough before, must not bring it back.
        tell(new HideArrow { Handle = arrow.Handle });
        tell(arrow);
        game.RunFrames(90);
        Assert.Equal((false, false), (hasWords, hasArrow));
    }

    /// <summary>Units on the board have no names, so players have to see which one is meant.</summary>
    [Fact]
    public void Arrow_PointsAtTheAim_OnceItsCardIsChosen()
    {
        var (match, widget) = (AnimationMatchData.Find().Entities!, Finder.FindOrThrow<TutorialArrow>());
        var (spell, aim) = (match.Player1.Hand!.Children[1], match.Player2.Field!.Children[0]);
        // The aim travels as text in Kwargs, while EntityIDs names only the card, which is where
        // the arrow must point first.
        tell(new ShowArrow { Handle = new ArrowID(Guid.NewGuid()), EntityIDs = [spell.EntityID], Kwargs = { ["Aim"] = $"{aim.EntityID}" } });
        game.RunFrames(40);
        Assert.True(widget.Target!.Value.Contains(game.Input.PointOf(spell)));

        CommandUtil.Execute(new TrySelectEntity(spell.EntityID));
        game.RunFrames(5);
        Assert.True(widget.Target!.Value.Contains(game.Input.PointOf(aim)));
    }

    [Fact]
    public void WhatHasToBeRead_KeepsTheMatchWaiting_UntilAPress()
    {
        tell(new ShowVantrelPopup { Text = new UnlocalizedText("Read this.") });
        tell(new ShowArrow { Handle = new ArrowID(Guid.NewGuid()), Label = new UnlocalizedText("Only then this.") });
        // After the press 45 frames are enough for the words, so their absence after 60 shows that
        // the popup holds them back.
        game.RunFrames(60);
        Assert.Equal((true, false), (game.Find<TutorialPopup>().IsActive, hasWords));

        game.Input.Click(game.Host.Screen.Size / 2);
        game.RunFrames(45);
        Assert.Equal((false, true), (game.Find<TutorialPopup>().IsActive, hasWords));
        // Apart from the first entry nothing may have been written, so the press didn't count as a
        // move in the match as well.
        Assert.Empty(game.Session.Written.Skip(1));
    }

    /// <summary>Whoever goes on reading doesn't mean what stands behind the words, be it by the key that also ends turns or by a click on a unit.</summary>
    [Theory]
    [InlineData("Space")]
    [InlineData("unit")]
    [InlineData("sun")]
    public void PressThatHasRead_DoesNothingElse(string press)
    {
        tell(new ShowVantrelPopup { Text = new UnlocalizedText("Read this.") });
        game.RunFrames(60);

        switch (press)
        {
            case "unit": game.Input.Click(game.Input.PointOf(AnimationMatchData.Find().Entities!.Player1.Field!.Children[0])); break;
            case "sun": game.Input.Click(game.Find<PhaseButton>().Transform); break;
            default: game.Input.Press(Key.Space); break;
        }

        game.RunFrames(10);
        Assert.False(game.Find<TutorialPopup>().IsActive);
        Assert.Empty(game.Session.Written.Skip(1));
    }

    /// <summary>The guide goes on while the player waits to look back, and while they do. Nothing of that is said a second time.</summary>
    [Fact]
    public void WhoeverLooksBack_MissesNothingNew()
    {
        var (past, asked) = (Finder.FindOrThrow<ReplayState>(), game.Selection.CurrentOffer);
        game.Find<PhaseButton>().ContinueAction();
        // A new offer, not merely any offer, shows that the match has gone on and there is
        // something to look back on.
        game.WaitForThreads(() => game.Selection.CurrentOffer is { } next && next != asked, HeadlessGame.FrameTime);
        game.RunFrames(45);

        past.Toggle();
        tell(new ShowVantrelPopup { Text = new UnlocalizedText("Read this.") });
        game.RunFrames(10);
        // Asking to look back doesn't keep back a popup that is told afterwards.
        Assert.True(game.Find<TutorialPopup>().IsActive);

        game.Input.Click(game.Host.Screen.Size / 2);
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        past.Toggle();
        game.WaitForThreads(static () => ReplayState.IsReplaying, HeadlessGame.FrameTime);
        tell(new ShowArrowWhileNotAttacking
        {
            Handle = new ArrowID(Guid.NewGuid()), EntityIDs = [AnimationMatchData.Find().Entities!.Player1.Field!.Children[0].EntityID],
        });
        // If the replay were already over here, the arrow would have been told too late for the
        // test to mean anything.
        Assert.True(past.Replaying);
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        game.RunFrames(60);
        Assert.True(hasArrow);
    }

    private void tell(ClientAction action)
    {
        // Handed to the session on the client's side, without the server; it needs a match that
        // has begun, for its GameID.
        game.Session.DispatchOfflineMessage(new SequenceMessage { Msg = new RunClientAction { GameID = game.Match!.GameID, ClientAction = action } });
        game.RunFrame();
    }
}
