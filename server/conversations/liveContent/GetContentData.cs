using vantrel.server.accounts;
using vantrel.server.content;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.liveContent;

/// <summary>Asks for what has changed since the client last heard of it.</summary>
internal sealed class GetContentData : Request
{
    public required string Locale { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (news, versions) = session.Server.Content.NewsFor(session, Locale);

        foreach (var change in news)
        {
            session.Send(change);
        }

        session.Send(new ContentCompleted());

        // The client compares later announcements with these.
        session.Send(versions);
    }
}

internal sealed record ContentCompleted;

internal sealed record ArchetypeContentData(Archetype[] Added, Guid[] Deleted, Archetype[] Updated) : ContentData;

internal sealed record ProductContentData(Archetype[] Added, Guid[] Deleted, Archetype[] Updated) : ContentData;

/// <param name="Added">Pairs of an identifier and the attributes, as are the updated ones.</param>
internal sealed record AbilityContentData(object[][] Added, Guid[] Deleted, object[][] Updated) : ContentData;

/// <param name="Added">Texts by their keys, as are the updated ones.</param>
internal sealed record LocalizationContentData(Dictionary<string, string> Added, string[] Deleted, Dictionary<string, string> Updated) : ContentData;

/// <summary>What clients have asked for may have another answer now.</summary>
internal sealed record AnswersContentData : ContentData;

/// <summary>There is packed content to download.</summary>
internal sealed record BundleContentData : ContentData;
