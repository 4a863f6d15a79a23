using System.Net.Sockets;
using vrk.core.application;
using vrk.core.device;
using vrk.core.networking;

namespace vantrel.analytics;

/// <summary>The line to the game server has become better or worse.</summary>
/// <param name="previousHealth">What it was.</param>
/// <param name="currentHealth">What it is now.</param>
/// <param name="latencyAverage">In milliseconds.</param>
/// <param name="exception">What went wrong last on the line, if anything did.</param>
public sealed class NetworkHealthChangeEvent(NetworkHealth previousHealth, NetworkHealth currentHealth, int latencyAverage, Exception? exception)
    : BaseAnalyticsData
{
    [JsonName("PreviousHealth")]
    public NetworkHealth PreviousHealth => previousHealth;

    [JsonName("CurrentHealth")]
    public NetworkHealth CurrentHealth => currentHealth;

    [JsonName("LatencyAverage")]
    public int LatencyAverage => latencyAverage;

    [JsonName("ExceptionMessage")]
    public string ExceptionMessage { get; } = describe(exception);

    [JsonName("ClientPlatform")]
    public string ClientPlatform { get; } = VRKApplication.platform.ToString();

    [JsonName("DeviceID")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    public override string UrlEndPoint => "networkHealth";

    private static string describe(Exception? exception)
    {
        for (var cause = exception; cause is not null; cause = cause.InnerException)
        {
            if (cause is SocketException broken)
            {
                return $"{broken.Message} ({broken.SocketErrorCode})";
            }
        }

        return exception?.Message ?? "None";
    }
}
