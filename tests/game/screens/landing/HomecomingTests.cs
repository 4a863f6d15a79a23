/*
 * Calls a player into a match while a prompt is open on the home screen, then resigns and checks
 * that the prompt comes back. The words must first be seen and then be gone during the match;
 * otherwise finding them at the end would prove nothing.
 */
using vantrel.landing;
using vantrel.match.end;
using vantrel.navigation;
using vantrel.news;
using vrk.core.match.selection;

namespace vantrel.tests.landing;

public sealed class HomecomingTests
{
    /// <summary>A friend or a cup can call them at the very moment at which it opens.</summary>
    [Theory]
    [InlineData("fresh-news", "While you were away")]
    [InlineData("returning-player", "While you were away")]
    [InlineData("night-visit", "Later")]
    public void WhatPlayersAreToldAtHome_ComesAgain_IfAMatchTakesThemFromIt(string situation, string words)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.Landing));

        // Greet is called by hand here, and only after the client has heard that the feature is
        // closed; called earlier, it would still find it open.
        if (situation == "returning-player")
        {
            game.Server.SwitchFeature("quilbytefeature", open: false);
            game.WaitForThreads(static () => !QuilBytesProvider.IsOpen);
            Homecoming.Find().Greet();
        }

        game.WaitForThreads(() => game.Texts("Prompts").Contains(words));
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames(30);
        Assert.DoesNotContain(words, game.Texts("Prompts"));

        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        // The end screen has to come to rest before Return is pressed, so that the key isn't lost
        // on a screen still opening.
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, HeadlessGame.FrameTime);
        game.WaitForThreads(() => game.Texts("Prompts").Contains(words));
    }
}
