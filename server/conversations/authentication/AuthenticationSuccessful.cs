using vantrel.server.accounts;
using vantrel.server.wire;

namespace vantrel.server.conversations.authentication;

/// <param name="Account">A <see cref="SerializableAccount"/>.</param>
/// <param name="SupplementaryInfo">What a guest shows to the account service to register.</param>
internal sealed record AuthenticationSuccessful(Envelope Account, Guid SessionID, PlatformToken SupplementaryInfo);

internal sealed record SerializableAccount(string Username, Guid AccountID, IReadOnlyList<GameAttribute> Attributes);
