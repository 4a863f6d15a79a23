namespace vrk.core.zarnServer.authentication;

/// <summary>The guest of a device, to sign in as.</summary>
/// <param name="UniqueID">The device whose guest plays.</param>
public sealed record GuestGASCredentials(string UniqueID) : IGuestGASCredentials;
