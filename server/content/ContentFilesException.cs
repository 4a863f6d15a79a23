namespace vantrel.server.content;

/// <summary>The content files cannot be used. Every fault is named, each on a line.</summary>
public sealed class ContentFilesException : FormatException
{
    internal ContentFilesException(IEnumerable<Fault> faults)
        : base(string.Join('\n', faults.OrderBy(fault => fault.Line.File, StringComparer.Ordinal).ThenBy(fault => fault.Line.Number)))
    {
    }
}
