using System.Globalization;
using vantrel.server.accounts;

namespace vantrel.server.conversations.authentication;

internal sealed class AuthenticateGASMobile : Proof
{
    /// <summary>The partner's user identifier in decimal digits.</summary>
    public required string MobileID { get; init; }

    public required string Token { get; init; }

    /// <summary>The social network through which the player signed in, if any.</summary>
    public string? Social { get; init; }

    public required string DeviceID { get; init; }

    protected override string Announced => Partner;

    protected override Account Check(LocalServer server) =>
        long.TryParse(MobileID, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? server.Tokens.CheckForPartner(number, Token)
            : throw new RefusedException(Tokens.Unknown);
}
