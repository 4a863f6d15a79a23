using System.Security.Cryptography;
using System.Text;

namespace vrk.core.settings.prefs;

/// <summary>
/// A text that is stored encrypted. Whoever knows its key and salt can read it, so a secret needs a secret salt. The same
/// text is always stored in the same way.
/// </summary>
public sealed class EncryptedSetting : PrefSetting<string>
{
    private const int KEYSIZE = 256;
    private const int BLOCKSIZE = 128;
    private const int bitsInByte = 8;
    private const int iterations = 1000;

    /// <summary>One wrong key in 256 seems to fit, but what it gives is hardly ever a text.</summary>
    private static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    private readonly byte[] cipherKey;
    private readonly byte[] vector;

    /// <param name="key">The preference's key.</param>
    /// <param name="defaultValue">As it is, not encrypted.</param>
    /// <param name="salt">At least 8 bytes.</param>
    /// <param name="namespaceSetting">The namespace, if there is one.</param>
    public EncryptedSetting(string key, string defaultValue, ReadOnlySpan<byte> salt, ISetting<string>? namespaceSetting = null)
        : base(key, defaultValue, PrefStorage.Texts, namespaceSetting)
    {
        var password = SHA256.HashData(Encoding.UTF8.GetBytes(key));
        var stream = Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA1, (KEYSIZE + BLOCKSIZE) / bitsInByte);
        cipherKey = stream[..(KEYSIZE / bitsInByte)];
        vector = stream[cipherKey.Length..];
    }

    /// <summary>What cannot be decrypted, because the salt was another one, is deleted and reads as the default.</summary>
    public override string Get()
    {
        var stored = base.Get();

        if (!exists || stored.Length == 0)
        {
            return stored;
        }

        try
        {
            using var cipher = makeCipher();
            return strict.GetString(cipher.DecryptCbc(Convert.FromBase64String(stored), vector));
        }
        catch (Exception failure) when (failure is CryptographicException or FormatException or DecoderFallbackException)
        {
            Log.Error($"Stored value for {storageKey} is corrupted!\n{failure}");
            Delete();
            return base.Get();
        }
    }

    public override void SetWithoutSave(string value)
    {
        using var cipher = makeCipher();
        base.SetWithoutSave(value.Length == 0 ? "" : Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(value), vector)));
    }

    private Aes makeCipher()
    {
        var cipher = Aes.Create();
        cipher.Key = cipherKey;
        return cipher;
    }
}
