using System.Security.Cryptography;
using System.Text;

namespace vantrel.server.cards;

/// <summary>Makes identifiers from names, the same at every start and on every machine.</summary>
internal static class StableID
{
    public static Guid Of(string name)
    {
        Span<byte> digits = stackalloc byte[32];
        SHA256.HashData(Encoding.UTF8.GetBytes(name), digits);

        // Marked as an identifier that follows rules of its own maker.
        digits[6] = (byte)((digits[6] & 0x0F) | 0x80);
        digits[8] = (byte)((digits[8] & 0x3F) | 0x80);
        return new Guid(digits[..16], bigEndian: true);
    }
}
