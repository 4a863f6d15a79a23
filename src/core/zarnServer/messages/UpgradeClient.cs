namespace vrk.core.zarnServer.messages;

/// <summary>The client is too old.</summary>
public sealed class UpgradeClient : RefusalMessage;
