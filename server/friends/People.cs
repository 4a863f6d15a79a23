using System.Globalization;
using System.Text;
using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.friends;

/// <summary>Names by which players know each other.</summary>
internal static class People
{
    /// <summary>Stands with the name of everybody whom the computer plays. Nobody tells players that, so any other will do there.</summary>
    public const string ComputersNumber = "0000";

    /// <summary>How many letters a name has at least.</summary>
    public const int Shortest = 5;

    /// <summary>And at most.</summary>
    public const int Longest = 24;

    /// <summary>How many signs any language puts on a letter. In heaps they cover what is beside the name.</summary>
    private const int mostSigns = 3;

    /// <summary>Signs that mean something elsewhere, in marked texts or between a name and its number.</summary>
    private const string forbidden = @"?.,`!@%^&*()[]{};""/\<>+";

    /// <summary>Letters and signs that are as empty as a space.</summary>
    private const string empty = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>What players may call themselves. Nothing in a name may hide, turn the text around it, or be taken for a mark.</summary>
    public static bool IsAllowed(string screenName) =>
        screenName.Length is >= Shortest and <= Longest
        && screenName.All(static letter => !char.IsWhiteSpace(letter) && !char.IsControl(letter) && !forbidden.Contains(letter) && !empty.Contains(letter))
        && screenName.EnumerateRunes().All(static letter => letter != Rune.ReplacementChar
            && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Format or UnicodeCategory.LineSeparator))
        && !hasHeap(screenName);

    public static string NameOf(Account account) => account.Read<string>(AccountAttributes.ScreenName) ?? "";

    /// <summary>Finds whom a player means: by an e-mail address, or by a name and its number, such as "Luna+0204".</summary>
    public static Account? Find(Accounts accounts, Database database, string typed)
    {
        if (typed.Contains('@'))
        {
            return accounts.Find(typed);
        }

        return typed.LastIndexOf('+') is > 0 and var end ? find(typed[(end + 1)..]) ?? find(ComputersNumber) : null;

        // Clients take all spaces out of what is typed.
        Account? find(string number) =>
            database.Read(
                "SELECT account FROM attributes WHERE key = ? AND value = ?", static row => row.Number(0), AccountAttributes.ScreenNameID, $"\"{number}\"")
                .Select(accounts.Find)
                .FirstOrDefault(found => found is not null && string.Equals(plain(NameOf(found)), plain(typed[..end]), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>As <see cref="Find"/>, also by a name alone if only one player has it.</summary>
    public static Account? FindNamed(Accounts accounts, Database database, string typed) =>
        Find(accounts, database, typed) ?? (AllNamed(accounts, database, typed) is [var only] ? only : null);

    /// <summary>Those who have a name, as many as anybody would look through. Whoever had it first is among them, however many take it later.</summary>
    public static Account[] AllNamed(Accounts accounts, Database database, string name) =>
    [
        .. database.Read(
            "SELECT account FROM attributes WHERE key = ? AND value = ? COLLATE NOCASE ORDER BY account LIMIT 8", static row => row.Number(0),
            AccountAttributes.ScreenName, JsonSerializer.Serialize(name.Trim(), Json.Stored))
            .Select(accounts.Find).OfType<Account>(),
    ];

    private static bool hasHeap(string name)
    {
        // Without a letter below them they are nothing.
        var signs = mostSigns;

        foreach (var letter in name.EnumerateRunes())
        {
            signs = Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? signs + 1 : 0;

            if (signs > mostSigns)
            {
                return true;
            }
        }

        return false;
    }

    private static string plain(string name) => string.Concat(name.Where(static letter => !char.IsWhiteSpace(letter)));
}
