namespace vantrel.server.accounts;

/// <summary>Whether the account service lets a player in whose password is right.</summary>
internal enum AccountState
{
    Open,
    Banned,
    Locked,
    EmailNotVerified,
    RegionNotServed,
}
