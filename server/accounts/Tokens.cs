using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using vantrel.server.conversations;
using vantrel.server.storage;

namespace vantrel.server.accounts;

/// <summary>Signs the proofs of who players are, and checks them.</summary>
internal sealed class Tokens
{
    /// <summary>The player has to sign in again.</summary>
    public const string Expired = "login.token.expired";

    /// <summary>The proof was not made here, or its account is gone.</summary>
    public const string Unknown = "login.token.unknown";

    /// <summary>The note that says since when an account's tokens count, in milliseconds since 1970. None if all do.</summary>
    public const string NoneBefore = "TokensSince";

    /// <summary>The note that says which one counts nevertheless, by when it was given.</summary>
    public const string ButFor = "TokenKept";

    private readonly Accounts accounts;
    private readonly TimeProvider time;
    private readonly TimeSpan lifetime;
    private readonly byte[] key;

    public Tokens(Database database, Accounts accounts, TimeProvider time, TimeSpan lifetime)
    {
        this.accounts = accounts;
        this.time = time;
        this.lifetime = lifetime;
        database.Run("CREATE TABLE IF NOT EXISTS keys (name TEXT PRIMARY KEY, value BLOB NOT NULL)");
        database.Run("INSERT OR IGNORE INTO keys VALUES ('tokens', ?)", RandomNumberGenerator.GetBytes(32));
        key = database.Read("SELECT value FROM keys WHERE name = 'tokens'", row => row.Bytes(0))[0];
    }

    private long Now => time.GetUtcNow().ToUnixTimeMilliseconds();

    public PlatformToken Issue(Account account)
    {
        var unsigned = new PlatformToken(account.ID, account.Username, Now, "127.0.0.1", new PlatformAttributes(new()
        {
            ["ScreenName"] = JsonSerializer.SerializeToElement(account.Read<string>(AccountAttributes.ScreenName) ?? ""),
            ["ScreenNameID"] = JsonSerializer.SerializeToElement(account.Read<string>(AccountAttributes.ScreenNameID) ?? ""),
            ["EmailVerified"] = JsonSerializer.SerializeToElement(!account.Note<bool>(Accounts.AwaitsVerification)),
            ["GuestAccount"] = JsonSerializer.SerializeToElement(account.Read<bool>(AccountAttributes.IsGuest)),
        }), "");

        return unsigned with { Signature = sign(unsigned) };
    }

    /// <summary>The account that the token proves.</summary>
    public Account Check(PlatformToken token)
    {
        check(token.Signature, sign(token), token.Timestamp);
        return open(accounts.Find(token.AccountID), token.Timestamp);
    }

    /// <summary>The proof that a partner's account service gives: when it was made, and the signature.</summary>
    public string IssueForPartner(Account account)
    {
        var now = Now;
        return string.Create(CultureInfo.InvariantCulture, $"{now}.{signForPartner(account.Number, now)}");
    }

    public Account CheckForPartner(long number, string token)
    {
        if (token.Split('.') is not [var made, var signature] || !long.TryParse(made, NumberStyles.None, CultureInfo.InvariantCulture, out var timestamp))
        {
            throw new RefusedException(Unknown);
        }

        check(signature, signForPartner(number, timestamp), timestamp);
        return open(accounts.Find(number), timestamp);
    }

    /// <summary>A closed account is still there while its last session runs.</summary>
    private static Account open(Account? account, long timestamp) =>
        account is null || Accounts.IsClosed(account) ? throw new RefusedException(Unknown)
        : timestamp < account.Note<long>(NoneBefore) && timestamp != account.Note<long>(ButFor) ? throw new RefusedException(Expired)
        : account;

    private void check(string signature, string right, long timestamp)
    {
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(right)))
        {
            throw new RefusedException(Unknown);
        }

        if (Now - timestamp > lifetime.TotalMilliseconds)
        {
            throw new RefusedException(Expired);
        }
    }

    // As JSON, so that no two tokens have the same text to sign.
    private string sign(PlatformToken token) => sign(token.AccountID, token.Username, token.Timestamp, token.IPAddress);

    private string signForPartner(long number, long timestamp) => sign("partner", number, timestamp);

    private string sign(params object[] facts) => Convert.ToHexString(HMACSHA256.HashData(key, JsonSerializer.SerializeToUtf8Bytes(facts)));
}
