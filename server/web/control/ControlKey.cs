using System.Globalization;
using vantrel.server.storage;

namespace vantrel.server.web.control;

/// <summary>That of those who may control the server.</summary>
internal sealed class ControlKey : AccessKey, IDisposable
{
    /// <summary>
    /// The file for "curl -K" in which it stands, so that only those have it who can read what belongs to the server's owner. None until it is kept.
    /// </summary>
    public string? KeptIn { get; private set; }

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
