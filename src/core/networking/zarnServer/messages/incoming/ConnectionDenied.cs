namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>The player may not play, for the reason given.</summary>
public sealed class ConnectionDenied : RefusalMessage;
