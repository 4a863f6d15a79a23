namespace vantrel.server.friends;

/// <summary>What one account is to another, as it sees it.</summary>
[Flags]
internal enum Tie
{
    None = 0,
    Friends = 1,

    /// <summary>It has asked the other one to be friends.</summary>
    Invites = 2,

    IsInvited = 4,
    Blocks = 8,
    IsBlocked = 16,
}
