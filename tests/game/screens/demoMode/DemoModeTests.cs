/*
 * Takes visitors through demo mode against a local server: the question at login, leaving an
 * address, starting anew from the options, a campaign match that is resigned, and the way back to
 * the landing screen. It is one chain of clicks, in which each step needs the screen that the step
 * before has opened. The helper press settles the game and clicks a button by name; waitFor and
 * waitForScreen run the game until a text or a scene is there.
 */
using vantrel.demoMode;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.server;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.tests.demoMode;

/// <summary>The game at a fair.</summary>
public sealed class DemoModeTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { Situation = "returning-player", HostFolder = EmptyHost.Folder });
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose()
    {
        // The game goes first, so that it doesn't run on against a server that is already gone.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Visitors_LeaveAnAddress_AndPlay_OneAfterAnother()
    {
        game.Connect(server);
        // This has to be set before the first scene loads, so that it is in place when the login
        // screen comes up.
        game.Host.Options["demoModeAvailable"] = "true";
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        waitFor("Will visitors play on this device, one after another?");
        press("GreenButton");
        waitForScreen(VtrScenes.DemoLanding);

        press("Letters");
        game.Find<InputField>("address").Text = "nobody";
        press("send");
        waitFor("This is no e-mail address.");
        // The refused address leaves the form open, so the same field can be corrected and sent
        // again.
        game.Find<InputField>("address").Text = "ann@example.org";
        game.RunFrames(20);
        press("send");
        waitFor("Thank you! You will hear from us.");
        press("leave");

        // Visitors can neither sign out nor end the game.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions")));
        game.RunUntil(() => game.Texts().Contains("Options"));
        game.Settle();
        Assert.Equal(2, game.Find<DestroyChildrenInDemoMode>().Transform.ChildCount);
        press("anew");
        waitForScreen(VtrScenes.DemoLanding);

        press("Play");
        waitForScreen(VtrScenes.AdvancedCampaign);
        press("Look");
        waitFor("Kindling");
        press("close");
        press("play");
        waitForScreen(VtrScenes.Playmat);
        // Reaching the scene is not enough: the mulligan choice shows that the match has begun and
        // can be resigned.
        game.WaitForThreads(static () => Selection.Get().CurrentChoice is IMulliganChoice, elapsed: 0.01);
        press("Resign");
        press("Quit");

        // Who has lost may try it again, or leave it to the next one.
        waitForScreen(VtrScenes.AdvancedCampaign);
        press("Back");
        waitForScreen(VtrScenes.DemoLanding);
        waitFor("The same password again");
        press("cancel");
        game.Settle();
        // Closing the registration form must leave a Play button that the next visitor can use.
        Assert.True(game.Find<Button>("Play").Interactable);
        Assert.DoesNotContain("Collection", game.Texts());
    }

    private void press(string button)
    {
        // Without this the click could go to a spot that a button still on the move has left by
        // then.
        game.Settle();
        game.Input.Click(game.Find<Button>(button));
    }

    private void waitFor(string text) => game.WaitForThreads(() => game.Texts().Contains(text), elapsed: 0.01, what: text);

    private void waitForScreen(VtrScenes screen) =>
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == screen, elapsed: 0.01, what: screen.ToString());
}
