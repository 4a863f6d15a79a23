using System.Diagnostics.CodeAnalysis;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>Content files in a folder.</summary>
public sealed class FolderSource(string folder) : IContentSource
{
    public IEnumerable<string> Paths =>
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(folder, file).Replace(Path.DirectorySeparatorChar, '/'))
            : [];

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        content = null;

        // Names also come from servers, and must not lead out of the folder.
        if (!BundleIndex.IsPlainPath(path))
        {
            return false;
        }

        var file = Path.Combine(folder, path);

        if (File.Exists(file))
        {
            content = File.ReadAllBytes(file);
        }

        return content is not null;
    }
}
