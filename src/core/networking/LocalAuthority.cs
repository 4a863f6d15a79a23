using System.Net;
using System.Runtime.CompilerServices;
using System.Security.Cryptography.X509Certificates;

namespace vrk.core.networking;

/// <summary>
/// The certificate authority of the server that runs on this machine for this game. It counts beside those that the system
/// trusts, but for the machine's own addresses only.
/// </summary>
public static class LocalAuthority
{
    /// <summary>A restart of the game changes nothing here: the server goes on as well.</summary>
    private static readonly PerGame<StrongBox<X509Certificate2?>> trusted = new(static () => new(), outlivesRestart: true);

    /// <summary>Called once, by a program that has started such a server.</summary>
    public static void Trust(X509Certificate2 authority) => trusted.Value.Value = authority;

    /// <summary>Whether the host is this machine, by one of its own addresses.</summary>
    public static bool IsLocal(string host) => host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));

    internal static X509Certificate2? Find() => Engine.TryCurrent is null ? null : trusted.Value.Value;

    internal static bool Vouches(X509Certificate2 authority, X509Certificate2 certificate, string host)
    {
        if (!IsLocal(host))
        {
            return false;
        }

        using var chain = new X509Chain();
        chain.ChainPolicy.TrustMode = X509ChainTrustMode.CustomRootTrust;
        chain.ChainPolicy.CustomTrustStore.Add(authority);
        chain.ChainPolicy.RevocationMode = X509RevocationMode.NoCheck;

        // It has just been made on this machine, whose clock may have been set since.
        chain.ChainPolicy.VerificationFlags = X509VerificationFlags.IgnoreNotTimeValid;
        return chain.Build(certificate);
    }
}
