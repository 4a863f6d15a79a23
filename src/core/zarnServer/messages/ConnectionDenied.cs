namespace vrk.core.zarnServer.messages;

/// <summary>The player may not play, for the reason given.</summary>
public sealed class ConnectionDenied : RefusalMessage;
