/*
 * Gathers what ReconnectData tells of the last session into a report for the reconnectData end
 * point. Its properties are read once, when the report is made, so values set there later don't
 * reach it.
 */
using vantrel.login.data;

namespace vantrel.analytics;

/// <summary>The player is back after a session that has ended.</summary>
/// <param name="end">How it ended.</param>
public sealed class AnalyticsReconnect(ReconnectData end) : SessionAnalyticsData
{
    [JsonName("disconnectScene")]
    public string DisconnectScene { get; } = end.LastDisconnectScene.ToString();

    [JsonName("disconnectReason")]
    public string DisconnectReason { get; } = end.LastDisconnectReason.ToString();

    [JsonName("socketError")]
    public string SocketError { get; } = end.LastSocketError.ToString();

    /// <summary>
    /// Only the message goes into the report, not the exception's type or stack; null if no
    /// exception was kept.
    /// </summary>
    [JsonName("sessionException")]
    public string? SessionException { get; } = end.LastSessionException?.Message;

    /// <summary>In milliseconds.</summary>
    [JsonName("recentPingTimes")]
    public int[] RecentPingTimes { get; } = end.PingTimesBeforeLastDisconnect;

    /// <summary>In seconds.</summary>
    [JsonName("sessionLength")]
    public float SessionLength { get; } = end.LastSessionLength;

    [JsonName("hasMultipleReconnects")]
    public bool HasMultipleReconnects { get; } = end.HasMultipleReconnects;

    public override string UrlEndPoint => "reconnectData";
}
