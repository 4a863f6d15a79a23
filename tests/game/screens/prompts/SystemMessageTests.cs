using vantrel.navigation;

namespace vantrel.tests.prompts;

/// <summary>What the server has to say to players.</summary>
public sealed class SystemMessageTests : IDisposable
{
    private readonly SignedInGame game = new(language: "de-DE");

    public void Dispose() => game.Dispose();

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
        game.Server.Sessions[0].Tell("NonPlaymatSystemMessage", """{"message": "later"}""");
        game.Server.Sessions[0].Tell("SystemMessage", """{"message": "now"}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("now"), elapsed: 0.01);
        game.Input.Press(Key.Return);

        game.Open($"{passing}");
        game.RunFrames(10);
        Assert.Empty(game.Texts("Prompts"));
        Assert.Equal(passing, VtrScenesUtil.GetCurrentVtrScene());

        game.Open("Landing");
        game.RunUntil(() => game.Texts("Prompts").Contains("later"));
    }

    /// <summary>What was said while the player was away comes in the same way.</summary>
    [Fact]
    public void WhatWaitsForThePlayer_IsReadOnce()
    {
        game.Server.Notify(game.Server.Sessions[0].Username!, "NonPlaymatSystemMessage", """{"message": "long ago"}""");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("long ago"), elapsed: 0.01);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Server.NotificationsOf(game.Server.Sessions[0].Username!).Count == 0);
        game.RunFrames(30);
        Assert.Empty(game.Texts("Prompts"));
    }
}
