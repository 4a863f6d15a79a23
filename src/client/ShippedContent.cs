using System.Diagnostics.CodeAnalysis;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>
/// The content that ships with the program. Where the program is being developed its folder holds all content, and what players
/// download is left out: so it really comes out of bundles.
/// </summary>
internal sealed class ShippedContent : IContentSource
{
    private readonly FolderSource all = new(Folders.Content);
    private readonly HashSet<string> packed = Folders.Host is { } host ? [.. File.ReadLines(Path.Combine(host, "packed.txt"))] : [];

    public IEnumerable<string> Paths => all.Paths.Where(path => !packed.Contains(path));

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        content = null;
        return !packed.Contains(path) && all.TryRead(path, out content);
    }
}
