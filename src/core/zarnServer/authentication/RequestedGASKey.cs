using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.authentication;

/// <summary>The server wants a key for the account service. Nobody here has one.</summary>
public sealed class RequestedGASKey : NetworkMessageEvent;
