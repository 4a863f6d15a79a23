namespace vrk.core.zarnServer.authentication;

/// <summary>The server waits for a proof of the announced kind.</summary>
public sealed class RequestAuthToken : NetworkMessageEvent;
