using System.Diagnostics.CodeAnalysis;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>Content files in a bundle, which stays the caller's.</summary>
public sealed class BundleSource(BundleArchive bundle) : IContentSource
{
    public IEnumerable<string> Paths => bundle.Names;

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content) => bundle.TryRead(path, out content);
}
