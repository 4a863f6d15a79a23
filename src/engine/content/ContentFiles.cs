using System.Collections.Immutable;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>The files of all sources, and what is wrong with them. Usable from every thread.</summary>
internal sealed class ContentFiles(IContentSource first)
{
    private readonly HashSet<ContentFault> reported = [];

    /// <summary>Where files are looked for, in this order.</summary>
    public ImmutableArray<IContentSource> Sources { get; set; } = [first];

    /// <summary>Gets each fault once, in place of the log.</summary>
    public Action<ContentFault>? FaultFound { get; set; }

    /// <summary>The keys of all texts; null while files may name any.</summary>
    public IReadOnlySet<string>? KnownTexts { get; set; }

    /// <summary>The paths of all files. Some may come more than once.</summary>
    public IEnumerable<string> Paths => Sources.SelectMany(static source => source.Paths);

    /// <summary>Reads a file from the first place that has it; null if none has.</summary>
    public byte[]? Read(string path)
    {
        foreach (var source in Sources)
        {
            if (read(source, path) is { } content)
            {
                return content;
            }
        }

        return null;
    }

    /// <summary>" Did you mean …?" if there is a file of nearly that name.</summary>
    public string Hint(string name) =>
        Nearest.Hint(name, Paths.Select(static path => path[..^Path.GetExtension(path).Length]));

    public void Report(ContentFault fault)
    {
        lock (reported)
        {
            if (!reported.Add(fault))
            {
                return;
            }
        }

        if (FaultFound is { } listener)
        {
            listener(fault);
        }
        else
        {
            Log.Error(fault.ToString());
        }
    }

    private byte[]? read(IContentSource source, string path)
    {
        try
        {
            return source.TryRead(path, out var content) ? content : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or BundleException)
        {
            Report(new ContentFault(path, 0, failure.Message));
            return null;
        }
    }
}
