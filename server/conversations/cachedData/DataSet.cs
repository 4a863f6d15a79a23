using vantrel.server.wire;

namespace vantrel.server.conversations.cachedData;

/// <summary>Data that clients keep on disk and ask for again at every sign-in, in groups that change on their own.</summary>
/// <param name="Groups">By name, each a message of the same kind.</param>
internal sealed class DataSet(string type, params ReadOnlySpan<(string Name, object Data)> groups)
{
    private readonly DataGroup[] groups = Array.ConvertAll(groups.ToArray(), group => new DataGroup(
        group.Name, Json.ChecksumOf(group.Data), Envelope.Of(group.Data)));

    public string Type => type;

    /// <summary>
    /// What a client with these checksums lacks, a message for each group; none of the checksums, if it keeps nothing. It
    /// is told also which of its groups are gone.
    /// </summary>
    public IEnumerable<object> AnswerTo(Dictionary<string, string>? checksums)
    {
        DataGroup[] changes =
        [
            .. groups.Where(group => checksums?.GetValueOrDefault(group.GroupKey) != group.CkSum),
            .. (checksums?.Keys ?? Enumerable.Empty<string>())
                .Where(name => !Array.Exists(groups, group => group.GroupKey == name))
                .Select(name => new DataGroup(name, DataGroup.Deleted, null)),
        ];

        return changes.Length == 0
            ? [new ChecksumMatch(type)]
            : changes.Select((change, i) => new ChecksumDiff(type, [change], changes.Length > 1 ? [i, changes.Length - 1] : null));
    }
}
