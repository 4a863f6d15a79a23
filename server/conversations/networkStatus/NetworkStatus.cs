using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.networkStatus;

/// <summary>From which delays on the client calls its connection slow or bad.</summary>
internal sealed class NetworkStatus : Greeting
{
    public override object MessageFor(Session session, Account account) => new NetworkStatusIndicatorConfiguration(500, 2000);
}

/// <summary>Both in milliseconds.</summary>
internal sealed record NetworkStatusIndicatorConfiguration(int PingWarningThreshold, int PingErrorThreshold);
