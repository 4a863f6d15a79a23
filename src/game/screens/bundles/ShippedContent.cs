using System.Diagnostics.CodeAnalysis;
using vrk.core.fileio;
using vrk.engine.content;

namespace vantrel.bundles;

/// <summary>
/// The content that ships with the program. Where the program is being developed its folder holds all content, and what players
/// download is left out: so it really comes out of bundles.
/// </summary>
/// <param name="folder">The content folder.</param>
/// <param name="host">The folder that the content was packed into; null if it wasn't.</param>
public sealed class ShippedContent(string folder, string? host) : IContentSource
{
    private readonly FolderSource all = new(folder);
    private readonly HashSet<string> packed = host is null ? [] : [.. File.ReadLines(Path.Combine(host, "packed.txt"))];

    public IEnumerable<string> Paths => all.Paths.Where(path => !packed.Contains(path));

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        content = null;
        return !packed.Contains(path) && all.TryRead(path, out content);
    }
}
