/*
 * A refusal with a reason, told from others by its type.
 */
namespace vrk.core.zarnServer.messages;

public sealed class ConnectionError : RefusalMessage;
