using System.Text;
using vantrel.data;
using vantrel.ui.links;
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
        link.Go();
        PlatformProvider.Token = new PlatformToken { Username = "ann??>" };
        link.Go();

        var state = Uri.EscapeDataString(Convert.ToBase64String(Encoding.UTF8.GetBytes(PlatformProvider.TokenString)));
        Assert.Equal([address, gets ? $"{address}{(address.Contains('?') ? '&' : '?')}state={state}" : address], game.Host.Machine.WebPages);
    }
}
