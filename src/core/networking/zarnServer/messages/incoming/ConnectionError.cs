/*
 * Inherits its optional reason; the separate type lets listeners single it out.
 */
namespace vrk.core.networking.zarnServer.messages.incoming;

public sealed class ConnectionError : RefusalMessage;
