using System.Diagnostics.CodeAnalysis;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>Content files in a bundle, which stays the caller's. Once that is closed, there are none.</summary>
public sealed class BundleSource(BundleArchive bundle) : IContentSource
{
    public IEnumerable<string> Paths => bundle.Names;

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        try
        {
            return bundle.TryRead(path, out content);
        }
        catch (ObjectDisposedException)
        {
            // Another thread reads ahead while the main thread closes the bundle.
            content = null;
            return false;
        }
    }
}
