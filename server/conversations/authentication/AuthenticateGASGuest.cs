/*
 * Signs a player in by UniqueID alone; it must come unannounced, since a pending announcement
 * makes Proof.Answer throw.
 */
using vantrel.server.accounts;

namespace vantrel.server.conversations.authentication;

/// <summary>Plays as the guest of this device.</summary>
internal sealed class AuthenticateGASGuest : Proof
{
    public required string UniqueID { get; init; }

    protected override string? Announced => null;

    protected override Account Check(LocalServer server) => server.Accounts.Guest(UniqueID, server.FirstSituation);
}
