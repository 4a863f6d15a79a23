/*
 * Checks what a link does when it is followed: which address the machine is asked to open, whether
 * the account token goes with it, and what the player sees if there is no browser. The first test
 * reads the pages recorded by the headless machine, the second goes through a real prompt from the
 * repository's content.
 */
using System.Text;
using vantrel.data;
using vantrel.prompts;
using vantrel.ui.links;
using vrk.core.settings.config;
using vrk.engine.content;
using vrk.engine.ui;
using vrk.platform;

namespace vantrel.tests.ui.links;

public sealed class GoToUrlTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Whoever has the token is the player, so nobody else may read it.</summary>
    [Theory]
    [InlineData("https://accounts.example.com/news", true)]
    [InlineData("https://www.accounts.example.com/news?page=2", true)]
    [InlineData("http://accounts.example.com/news", false)]
    [InlineData("https://example.com/news", false)]
    [InlineData("https://accounts.example.com.evil.example/news", false)]
    [InlineData("https://notaccounts.example.com/news", false)]
    public void OnlyTheAccountService_GetsTheToken(string address, bool gets)
    {
        game.Host.Options["platformAuthURL"] = "https://accounts.example.com";
        var link = game.Build<GoToUrl>("<SubscriptionProvider/><GoToUrl includeAccountToken='true'/>");
        link.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(new UrlData(address));
        game.RunFrame();
        // Followed once before there is a token: the address must then be opened unchanged.
        link.Go();
        PlatformProvider.Token = new PlatformToken { Username = "ann??>" };
        link.Go();

        // Base64 may contain "+", "/" and "=", which have their own meaning in a query, so it is
        // escaped. An address that already has a query gets "&" in place of "?".
        var state = Uri.EscapeDataString(Convert.ToBase64String(Encoding.UTF8.GetBytes(PlatformProvider.TokenString)));
        Assert.Equal([address, gets ? $"{address}{(address.Contains('?') ? '&' : '?')}state={state}" : address], game.Host.Machine.WebPages);
    }

    /// <summary>As from a prompt that comes before the sign-in, on a machine where no browser is known.</summary>
    [Fact]
    public void PageThatCannotBeOpened_TellsItsAddress()
    {
        // Hides the field of the same name, because the scene and the texts come from the
        // repository's content.
        using var game = new HeadlessGame(Repository.Content);
        game.Host.Machine.HasBrowser = false;
        game.Open("test/Prompts");
        // The sentence expected at the end comes from these strings, so they are loaded before the
        // prompt is shown.
        L.Localizer.SetPairs(new ConfigFile(game.Engine.Resources.Load<RawFile>("Localization/Strings-en_US-before_session.txt")));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new InfoPrompt("Not today", "https://example.com/why")));
        game.RunFrames(20);
        game.Input.Click(game.Find<Button>("more"));
        game.RunFrames(20);
        Assert.Contains("You’ll find this page at https://example.com/why", game.Texts("Prompts"));
    }
}
