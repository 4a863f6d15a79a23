using vantrel.server.wire;

namespace vantrel.server.conversations.gateway;

/// <summary>A client cannot have a session, for example because "login.serversFull".</summary>
internal sealed record GatewayError(LocalizableText Reason)
{
    /// <summary>The message for this reason: one of the reasons is that the client is too old, which has a message of its own.</summary>
    public static object Or(string reason) => reason == UpgradeClient.OldClient ? new UpgradeClient(reason) : new GatewayError(reason);
}
