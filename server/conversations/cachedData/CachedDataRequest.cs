using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using vantrel.server.accounts;
using vantrel.server.content;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.cachedData;

/// <summary>
/// Asks for data that clients keep on disk and ask for again at every sign-in. It follows from the content alone, and comes in groups that change
/// on their own.
/// </summary>
/// <param name="type">The clients' name for it.</param>
internal abstract class CachedDataRequest(string type) : Request
{
    /// <summary>Everybody asks for the same.</summary>
    private static readonly ConditionalWeakTable<ContentSet, ConcurrentDictionary<string, DataGroup[]>> known = [];

    /// <summary>Of the groups that the client keeps; none if it keeps nothing.</summary>
    public Dictionary<string, string>? OptionalChecksums { get; init; }

    public sealed override object Refuse(string reason) => new GetChecksummedDataError(type, reason);

    /// <summary>A message for each group that the client lacks, and for each that is gone.</summary>
    protected sealed override void Answer(Session session, Account account)
    {
        var content = session.Server.Content.Present;
        var groups = known.GetOrCreateValue(content).GetOrAdd(type, _ => [.. GroupsIn(content).Select(static group => DataGroup.Of(group.Name, group.Data))]);
        DataGroup[] changes =
        [
            .. groups.Where(group => OptionalChecksums?.GetValueOrDefault(group.GroupKey) != group.CkSum),
            .. (OptionalChecksums?.Keys ?? Enumerable.Empty<string>())
                .Where(name => !Array.Exists(groups, group => group.GroupKey == name))
                .Select(static name => new DataGroup(name, DataGroup.Deleted, null)),
        ];

        if (changes.Length == 0)
        {
            session.Send(new ChecksumMatch(type));
        }

        foreach (var (i, change) in changes.Index())
        {
            session.Send(new ChecksumDiff(type, [change], changes.Length > 1 ? [i, changes.Length - 1] : null));
        }
    }

    /// <summary>By name, each a message of the same kind.</summary>
    protected abstract IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content);
}

internal sealed record ChecksumMatch(string DataType);

/// <param name="XOfY">Which of several parts this is, and the last one, both counted from 0.</param>
internal sealed record ChecksumDiff(string DataType, DataGroup[] CkSumDiff, int[]? XOfY);

internal sealed record DataGroup(string GroupKey, string CkSum, Envelope? NewData)
{
    /// <summary>In place of the checksum of a group that is gone.</summary>
    public const string Deleted = "Deleted";

    public static DataGroup Of(string name, object data) => new(name, Json.ChecksumOf(data), Envelope.Of(data));
}

internal sealed record GetChecksummedDataError(string DataType, string Reason);
