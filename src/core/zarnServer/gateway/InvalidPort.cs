/*
 * Signals an unusable port, which ConnectionFailure.Describe maps to the caller's port code.
 */
namespace vrk.core.zarnServer.gateway;

public sealed class InvalidPort(Exception inner) : Exception("Port number invalid.", inner);
