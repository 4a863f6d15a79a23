namespace vrk.core.zarnServer.authentication;

/// <summary>Ends an attempt to sign in.</summary>
public abstract class AuthenticationResultMessage : NetworkMessageEvent;
