using System.Diagnostics.CodeAnalysis;

namespace vrk.platform;

public static class PlatformExtensions
{
    /// <summary>Whether there is a token, and all in it that matters.</summary>
    public static bool IsValid([NotNullWhen(true)] this PlatformToken? token) =>
        token is { AccountID: not null, Username: not null, Signature: not null };
}
