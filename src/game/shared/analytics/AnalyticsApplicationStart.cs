/*
 * Describes the machine, the language and the client version for the "start" endpoint. Properties
 * with an initializer are read once, at construction, so a later change of language does not alter
 * an existing event. AnalyticsApplicationEnd inherits them, so a property added here belongs to
 * the end event too.
 */
using vrk.core.device;
using vrk.engine.host;

namespace vantrel.analytics;

/// <summary>Somebody has started the game.</summary>
public class AnalyticsApplicationStart : BaseAnalyticsData
{
    [JsonName("device_id")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    [JsonName("os")]
    public string OS { get; } = machine.OperatingSystem;

    /// <summary>In megabytes.</summary>
    [JsonName("memory_size")]
    public int MemorySize { get; } = machine.MemoryMegabytes;

    [JsonName("device_type")]
    public string DeviceType => "Desktop";

    [JsonName("device_model")]
    public string DeviceModel { get; } = machine.Model;

    [JsonName("language")]
    public string Language { get; } = TextLocalization.CurrentLocale.ToString();

    [JsonName("client_version")]
    public string ClientVersion { get; } = startup.ClientVersion.Version;

    /// <summary>Desktops have no links that open the game.</summary>
    [JsonName("deep_link")]
    public string DeepLink => "";

    /// <summary>Nobody is told where players come from.</summary>
    [JsonName("apps_flyer_id")]
    public string AppsFlyerID => "";

    public override string UrlEndPoint => "start";

    /// <summary>
    /// Static because the property initializers above run before there is an instance they may use.
    /// </summary>
    private static MachineFacts machine => Engine.Current.Host.Machine.Facts;
}
