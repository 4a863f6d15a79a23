namespace vrk.core.zarnServer.authentication;

/// <param name="UniqueID">The device whose guest plays.</param>
public sealed record GuestGASCredentials(string UniqueID) : IGuestGASCredentials;
