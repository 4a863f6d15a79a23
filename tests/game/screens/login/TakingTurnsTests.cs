/*
 * Checks that an unsent chat message stays with the player who wrote it when accounts change
 * within one running game. The first player leaves a message and signs out, "ann" signs in and
 * finds the input empty, and the first one returns as guest and finds it again. openChat and
 * signOut both wait for their scene, so they can be called in turn without further waits.
 */
using vantrel.login;
using vantrel.navigation;
using vantrel.prompts.behaviours;
using vantrel.social;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.engine.ui;

namespace vantrel.tests.login;

/// <summary>Several people play at one computer.</summary>
public sealed class TakingTurnsTests
{
    [Fact]
    public void WhatOneHasBegun_WaitsForThem_AndNobodyElseFindsIt()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Server.MakeAccount("ann", "secret", "returning-player");
        openChat().SavedMessageInput = "Dear Madame";
        signOut();
        game.Find<InputField>("name").Text = "ann";
        game.Find<InputField>("password").Text = "secret";
        game.Input.Click(game.Find<Button>("signIn"));
        Assert.Equal("", openChat().SavedMessageInput);
        signOut();

        // They have played here with an account, and are asked whether they mean it.
        game.Input.Click(game.Find<Button>("guest"));
        game.WaitForThreads(() => game.All<PromptButtonRenderer>().Count == 2, HeadlessGame.FrameTime);
        game.Settle();
        // Of the two buttons the one with index 1 confirms; the sign-in as guest goes on only
        // then.
        game.Input.Click(game.All<PromptButtonRenderer>().Single(static button => button.ButtonIndex == 1).GetComponentOrThrow<Button>());
        Assert.Equal("Dear Madame", openChat().SavedMessageInput);

        ChatData openChat()
        {
            game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing) && VantrelChatProvider.Find().Initialized, elapsed: 0.01);
            var chat = VantrelChatProvider.Find().ChatData!;
            // Both accounts need this friend, or First throws. With the same partner each time, an
            // empty input can only come from the change of player.
            chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends.First(static friend => friend.Screenname == "Madame Sleet"));
            return chat;
        }

        void signOut()
        {
            CommandUtil.Execute(new Logout());
            game.WaitForThreads(() => game.Texts().Contains("Welcome"), HeadlessGame.FrameTime);
            game.Settle();
        }
    }
}
