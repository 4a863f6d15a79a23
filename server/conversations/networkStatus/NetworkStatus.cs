using vantrel.server.accounts;

namespace vantrel.server.conversations.networkStatus;

/// <summary>From which delays on the client calls its connection slow or bad.</summary>
internal sealed class NetworkStatus : Greeting
{
    public override object MessageFor(LocalServer server, Account account) => new NetworkStatusIndicatorConfiguration(3000, 10000);
}

/// <summary>Both in milliseconds.</summary>
internal sealed record NetworkStatusIndicatorConfiguration(int PingWarningThreshold, int PingErrorThreshold);
