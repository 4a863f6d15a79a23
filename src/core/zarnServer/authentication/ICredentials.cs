namespace vrk.core.zarnServer.authentication;

/// <summary>What a player shows to sign in. Each kind has its own authenticator.</summary>
public interface ICredentials;
