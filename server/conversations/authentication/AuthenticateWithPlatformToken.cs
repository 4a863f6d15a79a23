/*
 * Signs a player in by a token of the account service, once StartAuthentication has announced
 * "platform".
 */
using vantrel.server.accounts;

namespace vantrel.server.conversations.authentication;

internal sealed class AuthenticateWithPlatformToken : Proof
{
    public required PlatformToken AccountData { get; init; }

    protected override string Announced => Platform;

    protected override Account Check(LocalServer server) => server.Tokens.Check(AccountData);
}
