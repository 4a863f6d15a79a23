using System.Net;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using vantrel.server.storage;

namespace vantrel.server.certificates;

/// <summary>
/// The certificate authority that clients of this server trust, and a certificate that it made for the loopback addresses.
/// </summary>
internal sealed class CertificateAuthority
{
    private static readonly Lazy<CertificateAuthority> inMemory = new(() => new CertificateAuthority(make()));

    /// <summary>A server whose ports were taken may still make the authority when the next one asks for it.</summary>
    private static readonly Lock turn = new();

    private readonly SslStreamCertificateContext context;

    private CertificateAuthority(X509Certificate2 own)
    {
        Certificate = X509CertificateLoader.LoadCertificate(own.RawData);
        context = SslStreamCertificateContext.Create(issue(own), [Certificate], offline: true);
    }

    /// <summary>One for the whole process, which is gone with it.</summary>
    public static CertificateAuthority InMemory => inMemory.Value;

    /// <summary>Without its private key.</summary>
    public X509Certificate2 Certificate { get; }

    /// <summary>How to encrypt a connection. Made anew, since whoever uses them may change them.</summary>
    public SslServerAuthenticationOptions Tls => new() { ServerCertificateContext = context };

    /// <summary>The authority that the file holds together with its key. It is made if it is missing or about to expire.</summary>
    public static CertificateAuthority In(string file)
    {
        using var mine = turn.EnterScope();

        if (File.Exists(file))
        {
            try
            {
                var stored = X509Certificate2.CreateFromPemFile(file);

                if (stored.NotAfter > DateTime.Now.AddYears(1))
                {
                    return new CertificateAuthority(stored);
                }
            }
            catch (Exception damaged) when (damaged is CryptographicException or ArgumentException)
            {
                DamagedFile.SetAside(file);
            }
        }

        var made = make();
        var unfinished = file + ".new";

        using (var text = new StreamWriter(PrivateFile.Write(unfinished, FileMode.Create)))
        {
            text.WriteLine(made.ExportCertificatePem());
            text.WriteLine(made.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem());
        }

        // With half of it the server could not start again.
        File.Move(unfinished, file, overwrite: true);
        return new CertificateAuthority(made);
    }

    private static X509Certificate2 make()
    {
        var request = new CertificateRequest("CN=Vantrel local server", ECDsa.Create(ECCurve.NamedCurves.nistP256), HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(true, true, 0, true));
        request.CertificateExtensions.Add(new X509KeyUsageExtension(X509KeyUsageFlags.KeyCertSign | X509KeyUsageFlags.CrlSign, true));
        request.CertificateExtensions.Add(new X509SubjectKeyIdentifierExtension(request.PublicKey, false));

        // The machine's clock may be set while the server runs, and clients must trust it then, too.
        return request.CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.Now.AddYears(10));
    }

    private static X509Certificate2 issue(X509Certificate2 authority)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        names.AddIpAddress(IPAddress.IPv6Loopback);

        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(names.Build());
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(false, false, 0, true));
        request.CertificateExtensions.Add(new X509KeyUsageExtension(X509KeyUsageFlags.DigitalSignature, true));
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new Oid("1.3.6.1.5.5.7.3.1", "TLS server")], false));
        request.CertificateExtensions.Add(X509AuthorityKeyIdentifierExtension.CreateFromCertificate(authority, true, false));
        using var certificate = request.Create(authority, authority.NotBefore, authority.NotAfter, RandomNumberGenerator.GetBytes(16));
        using var whole = certificate.CopyWithPrivateKey(key);

        // Windows encrypts nothing with a key that was only made.
        return X509CertificateLoader.LoadPkcs12(whole.Export(X509ContentType.Pkcs12), password: null);
    }
}
