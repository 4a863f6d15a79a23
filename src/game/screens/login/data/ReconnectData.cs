using System.Net.Sockets;
using vantrel.navigation;

namespace vantrel.login.data;

/// <summary>How the last session ended, for the reports about the next sign-in.</summary>
public sealed class ReconnectData : DataComponent
{
    public VtrScenes LastDisconnectScene { get; set; }

    public ZarnSession.DisconnectReasons LastDisconnectReason { get; set; }

    public SocketError LastSocketError { get; set; }

    public Exception? LastSessionException { get; set; }

    /// <summary>In milliseconds.</summary>
    public int[] PingTimesBeforeLastDisconnect { get; set; } = [];

    /// <summary>In seconds.</summary>
    public float LastSessionLength { get; set; }

    /// <summary>It wasn't the first one that ended in this run of the program.</summary>
    public bool HasMultipleReconnects { get; set; }
}
