using vantrel.server.accounts;
using vantrel.server.content;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.cachedData;

/// <summary>Asks for what has changed in a <see cref="DataSet"/>.</summary>
internal abstract class CachedDataRequest : Request
{
    /// <summary>Of the groups that the client keeps; none if it keeps nothing.</summary>
    public Dictionary<string, string>? OptionalChecksums { get; init; }

    /// <summary>Is empty where the data comes from content files; then <see cref="DataIn"/> has it.</summary>
    protected abstract DataSet Data { get; }

    public sealed override object Refuse(string reason) => new GetChecksummedDataError(Data.Type, reason);

    protected sealed override void Answer(Session session, Account account)
    {
        foreach (var answer in DataIn(session.Server.Content.Present).AnswerTo(OptionalChecksums))
        {
            session.Send(answer);
        }
    }

    protected virtual DataSet DataIn(ContentSet content) => Data;
}

internal sealed record ChecksumMatch(string DataType);

/// <param name="XOfY">Which of several parts this is, and the last one, both counted from 0.</param>
internal sealed record ChecksumDiff(string DataType, DataGroup[] CkSumDiff, int[]? XOfY);

internal sealed record DataGroup(string GroupKey, string CkSum, Envelope? NewData)
{
    /// <summary>In place of the checksum of a group that is gone.</summary>
    public const string Deleted = "Deleted";
}

internal sealed record GetChecksummedDataError(string DataType, string Reason);
