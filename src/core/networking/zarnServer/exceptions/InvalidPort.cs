/*
 * Reports an invalid port number, with the cause as InnerException.
 */
namespace vrk.core.networking.zarnServer.exceptions;

public sealed class InvalidPort(Exception inner) : Exception("Port number invalid.", inner);
