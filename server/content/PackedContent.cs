using System.Diagnostics;

namespace vantrel.server.content;

/// <summary>The content that clients download rather than getting it with the program.</summary>
internal static class PackedContent
{
    /// <summary>Differs whenever the content does, since files are named by what they hold.</summary>
    public static string VersionOf(string? hostFolder) => Directory.Exists(hostFolder)
        ? string.Join('\n', Directory.EnumerateFiles(hostFolder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        : "";

    /// <summary>Packs what has changed.</summary>
    /// <exception cref="FormatException">It can't be packed.</exception>
    public static void Update(string packer, string contentFolder, string hostFolder)
    {
        using var packing = Process.Start(new ProcessStartInfo("dotnet", [packer, "pack", contentFolder, hostFolder]) { RedirectStandardError = true })!;
        var faults = packing.StandardError.ReadToEnd();
        packing.WaitForExit();

        if (packing.ExitCode != 0)
        {
            // In front stands what a build needs to show it as an error.
            throw new FormatException(faults.Split("error : ")[^1].Trim());
        }
    }
}
