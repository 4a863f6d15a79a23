using System.Security.Cryptography;
using System.Text;

namespace vantrel.server.accounts;

/// <summary>
/// Lets players choose a new password who have forgotten theirs, by a proof that counts once, for one account, and not for long. Who may have one is
/// for others to decide.
/// </summary>
internal sealed class Recovery(Accounts accounts, TimeProvider time)
{
    private const string note = "Recovery";

    private static readonly TimeSpan lifetime = TimeSpan.FromMinutes(15);

    /// <summary>Gives a proof for whatever name: who has an account is nobody's business. An earlier one for it counts no more.</summary>
    public string Begin(string username)
    {
        var proof = RandomNumberGenerator.GetHexString(64);
        accounts.FindWithPassword(username)?.SetNote(note, new Proof(hash(proof), time.GetUtcNow() + lifetime));
        return proof;
    }

    /// <returns>The account, which only the new password opens from now on. None if the proof isn't for it, was used or came too late.</returns>
    public Account? Finish(string username, string proof, string password)
    {
        if (accounts.FindWithPassword(username) is not { } account || !account.Database.Together(() => use(account, proof)))
        {
            return null;
        }

        accounts.SetPassword(account, password);
        return account;
    }

    private static string hash(string proof) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(proof)));

    private bool use(Account account, string proof)
    {
        var isRight = account.Note<Proof>(note) is { } known
            && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known.Hash), Encoding.UTF8.GetBytes(hash(proof)))
            && time.GetUtcNow() < known.End;

        if (isRight)
        {
            account.Forget(note);
        }

        return isRight;
    }

    private sealed record Proof(string Hash, DateTimeOffset End);
}
