using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.server;
using vrk.core.account;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class PartnerTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent });
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PlayerOfAPartner_ComesInByThemselves_AndChoosesAName()
    {
        server.MakeAccount("temp_77", "secret", "new-player");
        var (user, token) = server.PartnerProof("temp_77");
        game.Connect(server);
        game.Host.Options["partner-user"] = user.ToString(CultureInfo.InvariantCulture);
        game.Host.Options["partner-token"] = token;
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("What shall we call you?"), elapsed: 0.01);
        game.RunFrames(20);

        var field = game.Find<InputField>("Prompts");
        field.Text = "no!";
        game.RunFrame();
        Assert.False(game.Find<Button>("submit").IsInteractable());
        field.Text = "Lunarian";
        game.RunFrame();
        game.Input.Click(game.Find<Button>("submit"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        Assert.Equal("Lunarian", AccountProvider.Find().Account.GetAttribute(VantrelAttributes.ScreenName).Value);
        Assert.DoesNotContain(game.Log, entry => entry.Contains(token, StringComparison.Ordinal));
        Assert.Empty(server.Complaints);
    }
}
