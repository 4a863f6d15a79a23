using vrk.core.errors;

namespace vrk.core.serverData;

/// <summary>Collects the parts of answers that come in several messages, in any order.</summary>
internal sealed class PartCollector
{
    private readonly Dictionary<string, SortedDictionary<int, ChecksumDiff>> pending = [];

    /// <summary>Forgets what is not complete.</summary>
    public void Clear() => pending.Clear();

    /// <returns>The whole answer if this was its last part, otherwise null.</returns>
    public ChecksumDiff? Add(ChecksumDiff part, out ErrorInfo error)
    {
        error = ErrorInfo.NONE;
        var (index, expected) = (part.MessageIndex(), part.ExpectedMessages());

        if (index < 0 || index >= expected)
        {
            error = new CacheableDataException(
                part.DataType, "Missing multi-part ChecksumDiff", CacheableDataException.MULTIPART_MESSAGE_MISSING);
            return null;
        }

        // Parts of another answer, which the server has given up.
        if (!pending.TryGetValue(part.DataType, out var parts) || parts.First().Value.ExpectedMessages() != expected)
        {
            pending[part.DataType] = parts = [];
        }

        if (!parts.TryAdd(index, part))
        {
            parts[index] = part;
            error = new CacheableDataException(
                part.DataType, "Duplicate ChecksumDiff received from server", CacheableDataException.MULTIPART_MESSAGE_DUPLICATED);
        }

        if (parts.Count < expected)
        {
            return null;
        }

        pending.Remove(part.DataType);
        var whole = new ChecksumDiff { DataType = part.DataType };

        foreach (var next in parts.Values)
        {
            whole.ApplyDiff(next, keepsDeleted: true);
        }

        return whole;
    }
}
