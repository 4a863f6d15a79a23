using vrk.core.application;
using vrk.core.device;

namespace vantrel.analytics;

/// <summary>A download of content has begun or ended.</summary>
/// <param name="status">"started", "succeeded" or "failed".</param>
/// <param name="context">Which download it is.</param>
/// <param name="statusCode">Why it has failed; otherwise 0.</param>
public sealed class AnalyticsBundleLoading(string status, string context, int statusCode) : BaseAnalyticsData
{
    [JsonName("deviceID")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    [JsonName("clientVersion")]
    public string ClientVersion { get; } = startup.ClientVersion.Version;

    [JsonName("clientPlatform")]
    public ApplicationPlatform ClientPlatform { get; } = VRKApplication.platform;

    [JsonName("context")]
    public string Context => context;

    [JsonName("status")]
    public string Status => status;

    [JsonName("statusCode")]
    public int StatusCode => statusCode;

    public override string UrlEndPoint => "bundleLoading";
}
