using vantrel.cards;
using vantrel.match.state;
using vantrel.match.tips;
using vantrel.navigation;
using vantrel.tips;

namespace vantrel.match.tests.tips;

public sealed class CardTipTests
{
    /// <summary>
    /// The first card with a keyword explains it when the player looks at it. Others with the same one are silent then, in later matches
    /// too.
    /// </summary>
    [Fact]
    public void NewKeyword_IsExplainedOnce()
    {
        using var game = new SignedInGame("match-with-new-words", nameof(VtrScenes.Playmat), isIntroduced: false);
        game.WaitForThreads(() => AnimationMatchData.Find().CurrentPhase != Phases.StartGame);
        var (tips, hand) = (Finder.FindOrThrow<MozHangerTipProvider>(), AnimationMatchData.Find().Entities!.Player1.Hand!.Children);
        Assert.Equal([false, true, true, true, true], hand.Select(tips.ShouldShowHint));

        lookAtCard(isFirst: true);
        Assert.Equal([false, true, false, true, false], hand.Select(tips.ShouldShowHint));
        var seen = tips.GetTip(hand[2])!;
        game.Input.Click(game.Host.Screen.Size * 0.9f);

        // It is only above the large card from then on.
        lookAtCard(isFirst: false);

        Engine.Current.Scenes.Load(nameof(VtrScenes.Landing));
        game.WaitForThreads(() => !Finder.FindOrThrow<TipProvider>().IsNews(seen));

        void lookAtCard(bool isFirst) => game.WaitForThreads(() =>
        {
            game.Input.MoveMouse(new Vector2((game.Host.Screen.Size.X / 2) + (Time.Frame % 7), game.Host.Screen.Size.Y * 0.08f));
            return game.Texts().Any(static text => text.StartsWith("<b>Charge", StringComparison.Ordinal))
                && game.All<MozTipPromptBehaviour>().Count > 0 == isFirst;
        }, what: "what Charge means");
    }
}
