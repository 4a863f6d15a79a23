using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using vantrel.server.storage;

namespace vantrel.server.web.control;

/// <summary>Proves that whoever controls the server may do so. There is another one at each start.</summary>
internal sealed class ControlKey : IDisposable
{
    public string Text { get; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>
    /// The file for "curl -K" in which it stands, so that only those have it who can read what belongs to the server's owner. None until it is kept.
    /// </summary>
    public string? KeptIn { get; private set; }

    public bool Opens(HttpRequest request) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(request.Headers.Authorization.ToString()), Encoding.UTF8.GetBytes($"Bearer {Text}"));

    /// <summary>Keeps it beside the authority's file, named by the port, since several servers may share the folder.</summary>
    public void Keep(string folder, int port)
    {
        var authority = Path.Combine(folder, LocalServerSettings.AuthorityFile).Replace(@"\", @"\\", StringComparison.Ordinal)
            .Replace("\"", "\\\"", StringComparison.Ordinal);
        var file = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"control-{port}"));

        // One that is left of a server that was killed might be open to others.
        File.Delete(file);

        using (var text = new StreamWriter(PrivateFile.Write(file, FileMode.CreateNew)))
        {
            text.Write($"""
                header = "Authorization: Bearer {Text}"
                cacert = "{authority}"

                """);
        }

        KeptIn = file;
    }

    public void Dispose()
    {
        // The folder may be gone, when somebody begins anew. All else has to end in any case.
        if (File.Exists(KeptIn))
        {
            File.Delete(KeptIn);
        }
    }
}
