using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace vantrel.server.accounts;

/// <summary>Keeps passwords as salted hashes that are slow to try out. Each says how it was made, so the method can change.</summary>
internal static class Passwords
{
    public const int Rounds = 220_000;

    /// <summary>How long a password has to be.</summary>
    public const int Shortest = 8;

    private const string method = "pbkdf2-sha512";

    /// <summary>
    /// Whether players may choose it, wherever they do: it needs a digit and both small and capital letters, or letters of a script that has neither.
    /// Older ones go on opening their accounts.
    /// </summary>
    public static bool IsAllowed(string password) =>
        password.Length >= Shortest
        && password.Any(char.IsDigit)
        && ((password.Any(char.IsLower) && password.Any(char.IsUpper)) || password.Any(hasNoCase));

    public static string Hash(string password, int rounds)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return string.Create(
            CultureInfo.InvariantCulture, $"{method}${rounds}${Convert.ToBase64String(salt)}${Convert.ToBase64String(hash(password, salt, rounds))}");
    }

    public static bool Match(string password, string stored) =>
        stored.Split('$') is [method, var rounds, var salt, var expected]
        && CryptographicOperations.FixedTimeEquals(
            hash(password, Convert.FromBase64String(salt), int.Parse(rounds, CultureInfo.InvariantCulture)), Convert.FromBase64String(expected));

    private static bool hasNoCase(char letter) => char.GetUnicodeCategory(letter) == UnicodeCategory.OtherLetter;

    private static byte[] hash(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA512, 64);
}
