using vantrel.preferences;
using vantrel.startup;
using vrk.core.bundles;
using vrk.core.localization.service;
using vrk.engine.drawing;

namespace vantrel.diagnostics;

/// <summary>
/// Says on the text of its object where the game is connected to, and which versions of everything it has. A scene that is opened alone has none.
/// </summary>
public sealed class ServerVersionLabel : Component
{
    /// <summary>With the server's address and version, the game's, the content's and that of the texts, in this order.</summary>
    [Authored]
    private string versionLabelFormat = "{0} {1} {2} {3} {4}";

    private Text textComponent = null!;
    private SessionProvider session = null!;
    private BundleManager bundles = null!;
    private (ulong Texts, ulong Bundles, bool IsSignedIn) shown;

    protected override void OnStarted()
    {
        textComponent = this.GetComponentOrThrow<Text>();
        Enabled = Finder.TryFind(out session!) && Finder.TryFind(out bundles!);
    }

    protected override void OnFrame()
    {
        var now = (L.Version, bundles.ManifestVersion.Version, session.Initialized);

        if (now != shown)
        {
            shown = now;
            textComponent.Value = describe();
        }
    }

    private static string say(string key, string? version) => string.IsNullOrEmpty(version) ? "" : L.LT(key, version);

    private string describe()
    {
        string host = Prefs.Instance.GatewayHostname;
        return string.Format(
            TextLocalization.CurrentCultureInfo,
            versionLabelFormat.Replace("\\n", "\n", StringComparison.Ordinal),
            say("serverip.label", host.Contains("prod", StringComparison.OrdinalIgnoreCase) ? "Prod" : host),
            say("serverversion.label", session.Initialized ? session.Session.Version : ""),
            say("clientversion.label", ClientVersion.Version),
            say("bundleversion.label", string.Join(",", bundles.ManifestVersion)),
            say("locversion.label", Finder.FindOrThrow<LocalizationProvider>().Version));
    }
}
