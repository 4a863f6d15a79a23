using System.Diagnostics.CodeAnalysis;

namespace vrk.engine.content;

/// <summary>A place that holds content files. Several threads ask at once.</summary>
public interface IContentSource
{
    /// <summary>The paths of all files, with forward slashes and endings.</summary>
    IEnumerable<string> Paths { get; }

    /// <summary>Reads a file whole. False if there is none at that path.</summary>
    bool TryRead(string path, [NotNullWhen(true)] out byte[]? content);
}
