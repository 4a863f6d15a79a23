using vantrel.server.wire;

namespace vantrel.server.conversations.gateway;

/// <summary>The client is too old to play.</summary>
internal sealed record UpgradeClient(LocalizableText Reason)
{
    public const string OldClient = "com.brenholtcraft.connection.service.ClientVersionNoMatch";
}
