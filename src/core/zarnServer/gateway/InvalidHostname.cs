namespace vrk.core.zarnServer.gateway;

/// <summary>There is no name of a host to connect to.</summary>
public sealed class InvalidHostname(Exception inner) : Exception("Hostname null", inner);
