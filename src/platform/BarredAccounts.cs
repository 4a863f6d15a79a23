namespace vrk.platform;

/// <summary>Of accounts that are barred the account service speaks in plain words, and not in a record as of all else.</summary>
internal static class BarredAccounts
{
    /// <summary>The key of the text for the player; null if the words say something else.</summary>
    public static string? KeyOf(string words) => words switch
    {
        "Account is banned." => "error.accounts.banned",
        "Account is locked." => "error.accounts.locked",
        _ => null,
    };
}
