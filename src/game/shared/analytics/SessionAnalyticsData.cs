/*
 * Adds player, session and device to a report, all read once at construction, so that
 * SendAnalyticsData can write it on another thread later without looking anything up, and a
 * sign-out meanwhile changes nothing.
 */
using vantrel.platform;
using vrk.core.account;
using vrk.core.application;
using vrk.core.device;

namespace vantrel.analytics;

/// <summary>Something that also tells who plays, and on what. The session and the account are left out while there are none.</summary>
public abstract class SessionAnalyticsData : BaseAnalyticsData
{
    [JsonName("deviceID")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    [JsonName("clientVersion")]
    public string ClientVersion { get; } = startup.ClientVersion.Version;

    [JsonName("clientPlatform")]
    public string ClientPlatform { get; } = VRKApplication.platform.ToString();

    [JsonName("sessionID")]
    public SessionID? SessionID { get; } = Finder.TryFind(out SessionProvider? session) ? session.SessionID : null;

    /// <summary>
    /// Initialized is checked before Account is read; until then the report goes without an
    /// account.
    /// </summary>
    [JsonName("accountID")]
    public AccountID? AccountID { get; } =
        Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized ? accounts.Account.AccountID : null;

    /// <summary>
    /// Whatever isn't the phone platform counts as "Default".
    /// </summary>
    [JsonName("layout")]
    public string Layout { get; } = PlatformUtil.CurrentPlatform == VantrelPlatformUtil.PHONE ? "Phone" : "Default";

    [JsonName("language")]
    public string Language { get; } = TextLocalization.CurrentLocale.ToString();
}
