using System.Text;
using vantrel.analytics;
using vantrel.data;
using vantrel.localization;
using vantrel.platform;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.application;
using vrk.platform;

namespace vantrel.ui.links;

/// <summary>Opens the web page of its data in the player's browser.</summary>
public sealed class GoToUrl : Subscriber<UrlData>
{
    /// <summary>Whether the player is signed in there too. Only pages of the account service learn who it is.</summary>
    [Authored]
    private bool includeAccountToken;

    /// <summary>Whether the address has {0} for the player's language, as in "en_US".</summary>
    [Authored]
    private bool formatUrlWithLocale;

    public void Go()
    {
        if (Model is null)
        {
            return;
        }

        var address = formatUrlWithLocale
            ? Model.Url.Replace("{0}", TextLocalization.CurrentLocale.ToString(), StringComparison.Ordinal)
            : Model.Url;

        Open(address, includeAccountToken && PlatformProvider.Token is not null && isOfAccountService(address) ? withToken(address) : address);
        AnalyticsManager.LogSceneChangeMessage($"GoToUrl:{Model.Url}");
    }

    /// <summary>Where no page can be opened, the player can still read the address.</summary>
    /// <param name="address">As players can read it.</param>
    /// <param name="opened">What the browser gets; null for the same.</param>
    public static void Open(string address, string? opened = null)
    {
        if (VantrelPlatformUtil.CurrentDeviceModelIsNvidiaShieldTV || !VRKApplication.OpenURL(opened ?? address))
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(
                VantrelModalScope.Application, new OkPrompt(new UnlocalizedText(L.LT("prompt.link.address", address)))));
        }
    }

    /// <summary>Whoever has the token is the player: it goes to that service's own domain, and never readable over a network.</summary>
    private static bool isOfAccountService(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page)
        && Uri.TryCreate(Prefs.Instance.PlatformAuthURL, UriKind.Absolute, out var service)
        && (page.Scheme == Uri.UriSchemeHttps || (page.Scheme == Uri.UriSchemeHttp && page.IsLoopback))
        && (page.IdnHost == service.IdnHost || page.IdnHost.EndsWith("." + service.IdnHost, StringComparison.Ordinal));

    private static string withToken(string address)
    {
        var page = new UriBuilder(address);
        var token = Uri.EscapeDataString(Convert.ToBase64String(Encoding.UTF8.GetBytes(PlatformProvider.TokenString)));
        page.Query = page.Query.Length > 1 ? $"{page.Query}&state={token}" : $"state={token}";
        return page.Uri.AbsoluteUri;
    }
}
