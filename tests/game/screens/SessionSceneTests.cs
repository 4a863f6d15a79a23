/*
 * Joins a headless game to a local server, disturbs their session twice, first through the demo's
 * plug and then by a cut from the server's side, and checks that neither counted anything wrong.
 * Each step waits for the effect of the one before.
 */
using vantrel.server;

namespace vantrel.tests;

/// <summary>Plays the scene "test/Session" as a person would.</summary>
public sealed class SessionSceneTests
{
    [Fact]
    public void ASession_SurvivesBrokenLines_WithNothingLostAndNothingDoubled()
    {
        using var server = LocalServer.Start(new() { IsForDevelopers = true });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Engine.Scenes.Load("test/Session");
        game.RunFrame();
        var demo = game.Find<SessionDemo>();

        game.Input.Click(demo.Transform.FindOrThrow("Session/body/SignIn"));
        game.WaitForThreads(() => demo.Answered > 3, elapsed: 0.1);
        game.Input.Click(demo.Transform.FindOrThrow("Session/body/PullPlug"));
        // The click reaches the server's session with a delay. Without this wait, plugging in
        // again could come before the line was ever silent.
        game.WaitForThreads(() => server.SessionOf("returning-player")!.Misbehaviour.Silent);
        game.Input.Click(demo.Transform.FindOrThrow("Session/body/PlugIn"));
        game.WaitForThreads(() => !server.SessionOf("returning-player")!.Misbehaviour.Silent);
        server.SessionOf("returning-player")!.Cut();
        game.WaitForThreads(() => demo.Answered > 30, elapsed: 0.1);

        Assert.Equal(0, demo.Wrong);
        Assert.Empty(server.Faults());
    }
}
