using vantrel.cards;
using vantrel.match.state;
using vantrel.match.tips;
using vantrel.navigation;
using vantrel.tips;
using vrk.core.match.selection;
using vrk.engine.drawing;

namespace vantrel.match.tests.tips;

public sealed class CardTipTests
{
    /// <summary>
    /// The first card with a keyword explains it when the player looks at it, unless the guide has done that already. Others with the same one
    /// are silent then, in later matches too. Whoever plays a card knows it as well.
    /// </summary>
    [Fact]
    public void NewKeyword_IsExplainedOnce()
    {
        using var game = new SignedInGame("match-with-new-words", nameof(VtrScenes.Playmat), server: new() { IntroducesPlayers = true });
        game.WaitForThreads(() => AnimationMatchData.Find().CurrentPhase != Phases.StartGame);
        var (tips, hand) = (Finder.FindOrThrow<MozHangerTipProvider>(), AnimationMatchData.Find().Entities!.Player1.Hand!.Children);
        Assert.Equal([false, true, true, false, true], hand.Select(tips.ShouldShowHint));

        lookAtCard(isFirst: true);
        Assert.Equal([false, true, false, false, false], hand.Select(tips.ShouldShowHint));
        var (played, seen) = (tips.GetTip(hand[1])!, tips.GetTip(hand[2])!);
        game.RunFrames(30);
        game.Input.Click(game.Host.Screen.Size * 0.9f);

        // It is only above the large card from then on.
        lookAtCard(isFirst: false);
        game.Input.Drag(game.Input.PointOf(hand[1]), game.Host.Screen.Size / 2);
        game.WaitForThreads(() => !tips.FirstViewOfTip(played), what: "that the player knows what they have played");

        Engine.Current.Scenes.Load(nameof(VtrScenes.Landing));
        game.WaitForThreads(() => !Finder.FindOrThrow<TipProvider>().IsNews(seen) && !Finder.FindOrThrow<TipProvider>().IsNews(played));

        void lookAtCard(bool isFirst) => game.WaitForThreads(() =>
        {
            game.Input.MoveMouse(new Vector2((game.Host.Screen.Size.X / 2) + (Time.Frame % 7), game.Host.Screen.Size.Y * 0.08f));
            return game.Texts().Any(static text => text.StartsWith("<b>Overwhelm", StringComparison.Ordinal))
                && game.All<MozTipPromptBehaviour>().Count > 0 == isFirst;
        }, what: "what Overwhelm means");
    }

    /// <summary>Whoever looks at a card with a finger lets go of it before they have read anything. Then any press goes on, and does nothing else.</summary>
    [Fact]
    public void NewKeyword_StaysUntilAPressOfItsOwn()
    {
        using var game = new SignedInGame("match-with-new-words", nameof(VtrScenes.Playmat), server: new() { IntroducesPlayers = true });
        game.WaitForThreads(() => AnimationMatchData.Find().CurrentPhase != Phases.StartGame && Selection.Get().CurrentOffer is not null);
        var asked = Selection.Get().CurrentOffer;

        game.Input.Touch(game.Input.PointOf(AnimationMatchData.Find().Entities!.Player1.Hand!.Children[2]), frames: 60);
        game.RunFrames(10);
        Assert.Single(game.All<MozTipPromptBehaviour>());

        game.Input.Press(Key.Space);
        game.RunFrames(30);
        Assert.Empty(game.All<MozTipPromptBehaviour>());
        Assert.Same(asked, Selection.Get().CurrentOffer);
    }

    /// <summary>Whoever drags a card while it explains itself wants to play it, be it the small or the large one.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("mouse, large")]
    [InlineData("finger")]
    public void NewKeyword_DoesNotKeepACardFromBeingPlayed(string way)
    {
        using var game = new SignedInGame("match-with-new-words", nameof(VtrScenes.Playmat), server: new() { IntroducesPlayers = true });
        game.WaitForThreads(() => AnimationMatchData.Find().CurrentPhase != Phases.StartGame && Selection.Get().CurrentOffer is not null);
        var card = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[1];
        var (place, devices) = (game.Input.PointOf(card), game.Host.Devices);

        if (way == "finger")
        {
            devices.Touch(1, TouchPhase.Began, place);
        }

        // Nobody looks at what comes below a mouse that rests.
        for (var i = 0; game.All<MozTipPromptBehaviour>().Count == 0; i++)
        {
            Assert.True(i < 200);
            move(place + new Vector2(i % 7, 0), frames: 1);
        }

        if (way == "mouse, large")
        {
            game.RunFrames(40);
            place = game.Input.PointOf(game.Find<EmptyImage>("Grip"));
            move(place, frames: 1);
        }

        if (way != "finger")
        {
            devices.Press(PointerButton.Left);
            game.RunFrame();
        }

        var end = new Vector2(place.X, game.Host.Screen.Size.Y * 0.6f);
        move((place + end) / 2, frames: 30);
        move(end, frames: 5);
        devices.Touch(1, TouchPhase.Ended, end);
        devices.Release(PointerButton.Left);
        game.WaitForThreads(() => !EntityUtil.IsHand(card.Parent), HeadlessGame.FrameTime, what: "that it is played");
        Assert.Empty(game.All<MozTipPromptBehaviour>());

        void move(Vector2 to, int frames)
        {
            if (way == "finger")
            {
                devices.Touch(1, TouchPhase.Moved, to);
            }
            else
            {
                devices.MoveMouse(to);
            }

            game.RunFrames(frames);
        }
    }
}
