/*
 * Sends messages from the server to a signed-in game and reads the texts that its prompts then
 * show. They arrive in two ways: told to the open session, or left as notifications that stay with
 * the server until the player has closed them. Tests wait for a text before they press Return,
 * since a message needs some frames to arrive. Where something must not appear, they first make
 * sure that it had its chance.
 */
using vantrel.navigation;
using vantrel.prompts.messages;
using vrk.core.notifications;

namespace vantrel.tests.prompts;

/// <summary>What the server has to say to players.</summary>
public sealed class SystemMessageTests : IDisposable
{
    /// <summary>
    /// German, so that a translated text can be told from one that is shown as it came. xUnit
    /// builds the class anew for each case, so no message is left over from another.
    /// </summary>
    private readonly SignedInGame game = new(language: "de-DE");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A plain sentence is shown as it is, while a text key such as options.title is looked up and
    /// gives "Optionen". From a bundle comes de_DE if it is there, else en_US, and without a bundle
    /// the token itself.
    /// </summary>
    [Theory]
    [InlineData("SystemMessage", """{"message": "The servers rest at ten."}""", "The servers rest at ten.")]
    [InlineData("SystemMessage", """{"message": "options.title"}""", "Optionen")]
    [InlineData("SystemMessageULB", """{"message": {"token": "old", "bundle": {"en_US": "Hello", "de_DE": "Hallo"}}}""", "Hallo")]
    [InlineData("SystemMessageULB", """{"message": {"token": "old", "bundle": {"en_US": "Hello", "fr_FR": "Salut"}}}""", "Hello")]
    [InlineData("SystemMessageULB", """{"message": {"token": "old"}}""", "old")]
    [InlineData("DynamicPages", """{"maintenance": [{"labels": {"NotificationBody": {"bundle": {"en_US": "Closed at ten"}}}}]}""", "Closed at ten")]
    public void Player_ReadsIt(string name, string value, string shown)
    {
        game.Server.Sessions[0].Tell(name, value);
        game.WaitForThreads(() => game.Texts("Prompts").Contains(shown), elapsed: 0.01);
    }

    [Theory]
    [InlineData(VtrScenes.Curtain)]
    [InlineData(VtrScenes.Login)]
    public void SomeThings_WaitForAScreenThatStays(VtrScenes passing)
    {
        game.Write("scenes/Playmat", "<Scene/>");
        game.Write($"scenes/{passing}", "<Scene/>");
        game.Open("Playmat");
        // The message that has to wait is sent first, so seeing the second one shows that the
        // first was held back and not merely slow.
        game.Server.Sessions[0].Tell("NonPlaymatSystemMessage", """{"message": "later"}""");
        game.Server.Sessions[0].Tell("SystemMessage", """{"message": "now"}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("now"), elapsed: 0.01);
        // Closes "now", which would otherwise still be among the prompts when they are expected to
        // be empty.
        game.Input.Press(Key.Return);

        game.Open($"{passing}");
        game.RunFrames(10);
        Assert.Empty(game.Texts("Prompts"));
        // Had the game moved on by itself, the empty prompts would say nothing about this scene.
        Assert.Equal(passing, VtrScenesUtil.GetCurrentVtrScene());

        game.Open("Landing");
        game.RunUntil(() => game.Texts("Prompts").Contains("later"));
    }

    [Fact]
    public void ChangeOfScreen_LeavesItToThePlayerToCloseIt()
    {
        game.Server.Sessions[0].Tell("SystemMessage", """{"message": "now"}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("now"), elapsed: 0.01);
        game.Open("Landing");
        // Gives the prompt time to vanish with the old screen, if it were tied to that.
        game.RunFrames(20);
        Assert.Contains("now", game.Texts("Prompts"));
        game.Input.Press(Key.Return);
        game.RunFrames(20);
        Assert.Empty(game.Texts("Prompts"));
    }

    /// <summary>In play, and again on the screen for signing in if that ended the session.</summary>
    [Fact]
    public void Refusal_SaysWhy()
    {
        game.Server.Sessions[0].Tell("ConnectionDenied", """{"reason": "Too many doves."}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Too many doves."), elapsed: 0.01);
        Assert.Contains("Kein Zutritt", game.Texts("Prompts"));
        game.Server.Sessions[0].Misbehaviour.EndAfter(0, cleanly: true);
        game.Server.SwitchFeature("leagues", open: true);
        // The denial is sent only once. The reason that is read here, on the screen for signing
        // in, must therefore have outlived the session.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Too many doves."), elapsed: 0.01);
    }

    /// <summary>What was said while the player was away comes in the same way.</summary>
    [Fact]
    public void WhatWaitsForThePlayer_IsReadOnce()
    {
        game.Server.Notify(game.Server.Sessions[0].Username!, "NonPlaymatSystemMessage", """{"message": "long ago"}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("long ago"), elapsed: 0.01);
        game.Input.Press(Key.Return);
        // Closing the message is what removes it from the server. The frames after that would
        // bring it up again if it were still pending.
        game.WaitForThreads(() => game.Server.NotificationsOf(game.Server.Sessions[0].Username!).Count == 0);
        game.RunFrames(30);
        Assert.Empty(game.Texts("Prompts"));
    }

    /// <summary>Whoever closes the game right after a match reads it the next time.</summary>
    [Fact]
    public void WhatNobodyHasReadYet_StaysWithTheServer()
    {
        var player = game.Server.Sessions[0].Username!;
        game.Write("scenes/Playmat", "<Scene/>");
        game.Open("Playmat");
        game.Server.Notify(player, "NonPlaymatSystemMessage", """{"message": "It was too short."}""");
        // Waits until the game itself holds the notification. Without this, the one that is still
        // on the server could simply not have arrived yet.
        game.WaitForThreads(static () => Notifications.Find().TryGet<NonPlaymatSystemMessage>(out _));
        game.RunFrames(30);
        Assert.Single(game.Server.NotificationsOf(player));

        game.Open("Landing");
        game.RunUntil(() => game.Texts("Prompts").Contains("It was too short."));
        // Being shown is not enough: the server keeps it until Return closes the prompt.
        Assert.Single(game.Server.NotificationsOf(player));
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Server.NotificationsOf(player).Count == 0);
    }
}
