namespace vrk.core.zarnServer.authentication.messages.incoming;

/// <summary>Ends an attempt to sign in.</summary>
public abstract class AuthenticationResultMessage : NetworkMessageEvent;
