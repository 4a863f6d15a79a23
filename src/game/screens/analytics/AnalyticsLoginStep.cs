using vantrel.preferences;
using vrk.core.application;
using vrk.core.device;

namespace vantrel.analytics;

/// <summary>A sign-in has begun or ended.</summary>
/// <param name="loginType">How the player proves who they are.</param>
/// <param name="start">What was reported when it began; null for that itself.</param>
/// <param name="errorReason">Why it has failed; null if it hasn't.</param>
public sealed class AnalyticsLoginStep(string loginType, AnalyticsLoginStep? start = null, string? errorReason = null) : BaseAnalyticsData
{
    [JsonName("IsEndStep")]
    public bool IsEndStep => start is not null;

    [JsonName("FailedWithError")]
    public bool FailedWithError => errorReason is not null;

    [JsonName("ErrorReason")]
    public string? ErrorReason => errorReason;

    /// <summary>Ties the end to the beginning.</summary>
    [JsonName("LoginInstanceId")]
    public Guid LoginInstanceID { get; } = start?.LoginInstanceID ?? Guid.NewGuid();

    /// <summary>In milliseconds; -1 at the beginning.</summary>
    [JsonName("LoginTime")]
    public long LoginTime => start is null ? -1 : Timestamp - start.Timestamp;

    [JsonName("ClientVersion")]
    public string ClientVersion { get; } = startup.ClientVersion.Version;

    [JsonName("Platform")]
    public string Platform { get; } = $"{VRKApplication.platform} {PlatformUtil.CurrentPlatformAsString}";

    [JsonName("DeviceId")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    [JsonName("LoginType")]
    public string LoginType => loginType;

    [JsonName("AppleGameCenterCohort")]
    public string AppleGameCenterCohort { get; } = $"{Prefs.Instance.AppleGameCenterCohortGroup.Get().Get()}";

    public override string UrlEndPoint => "loginStep";
}
