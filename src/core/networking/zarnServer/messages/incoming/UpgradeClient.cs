namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>The client is too old.</summary>
public sealed class UpgradeClient : RefusalMessage;
