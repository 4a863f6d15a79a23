using vrk.core.zarnServer.authentication;

namespace vrk.core.networking.zarnServer.authentication.gas;

/// <param name="UniqueID">The device whose guest plays.</param>
public sealed record GuestGASCredentials(string UniqueID) : ICredentials;
