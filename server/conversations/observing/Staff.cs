using vantrel.server.accounts;

namespace vantrel.server.conversations.observing;

/// <summary>What staff may do with other people's matches. Clients only show what the server allows.</summary>
internal static class Staff
{
    /// <summary>Watches any match that is played.</summary>
    public const string Join = "Join";

    /// <summary>Has two players play, and watches them.</summary>
    public const string RequestMatch = "RequestMatch";

    public static bool May(Account account, string right) => account.Read<string[]>(AccountAttributes.StaffRights)?.Contains(right) == true;
}
