/*
 * Marks an incoming message by its type alone, adding no data.
 */
namespace vrk.core.zarnServer.authentication.messages.incoming;

public sealed class RequestedUsername : NetworkMessageEvent;
