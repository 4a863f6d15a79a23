using vrk.core.account;
using vrk.core.device;

namespace vantrel.analytics;

/// <summary>A player who is signed in leaves a screen.</summary>
public sealed class AnalyticsSceneChangeStart(string leavingSceneName, string enteringSceneName, AccountID accountID) : BaseAnalyticsData
{
    /// <summary>By which the report of the arrival refers to this one.</summary>
    [JsonName("SceneTransitionInstanceId")]
    public Guid SceneTransitionInstanceID { get; } = Guid.NewGuid();

    [JsonName("LeavingSceneName")]
    public string LeavingSceneName => leavingSceneName;

    [JsonName("EnteringSceneName")]
    public string EnteringSceneName => enteringSceneName;

    [JsonName("AccountId")]
    public AccountID AccountID => accountID;

    [JsonName("Platform")]
    public string Platform { get; } = PlatformUtil.CurrentPlatformAsString;

    [JsonName("DeviceId")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    public override string UrlEndPoint => "sceneChangeStart";
}
