/*
 * Signs a player in by a partner's numeric user identifier and token, once StartAuthentication has
 * announced "GAS".
 */
using vantrel.server.accounts;

namespace vantrel.server.conversations.authentication;

internal sealed class AuthenticateGASAuthToken : Proof
{
    public required long UserID { get; init; }

    public required string Token { get; init; }

    protected override string Announced => Partner;

    protected override Account Check(LocalServer server) => server.Tokens.CheckForPartner(UserID, Token);
}
