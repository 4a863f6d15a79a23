using System.Text.RegularExpressions;

namespace vantrel.login.account;

/// <summary>What a password has to be like.</summary>
public static partial class PasswordUtil
{
    /// <summary>At least eight characters, with a digit and both small and capital letters, or letters of a script that has neither.</summary>
    public static bool ValidatePassword(string password) => rule().IsMatch(password);

    [GeneratedRegex("""^(?=.*\d)(((?=.*\p{Ll})(?=.*\p{Lu}))|(?=.*\p{Lo})).{8,}$""")]
    private static partial Regex rule();
}
