using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.texts;

namespace vantrel.server.conversations.liveContent;

/// <summary>Asks for what has changed since the client last heard of it.</summary>
internal sealed class GetContentData : Request
{
    public required string Locale { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (news, versions) = session.Server.Cards.NewsFor(session);

        foreach (var change in news)
        {
            session.Send(change is LocalizationContentData texts ? texts.In(Locale) : change);
        }

        session.Send(new ContentCompleted());

        // The client compares later announcements with these.
        session.Send(versions);
    }
}

internal sealed record ContentCompleted;

internal abstract record ContentData(string ContentType, int Revision);

internal sealed record ArchetypeContentData(int Revision, wire.Archetype[] Added, Guid[] Deleted, wire.Archetype[] Updated)
    : ContentData(ContentKinds.Cards, Revision);

internal sealed record ProductContentData(int Revision, wire.Archetype[] Added, Guid[] Deleted, wire.Archetype[] Updated)
    : ContentData(ContentKinds.Products, Revision);

/// <param name="Added">Pairs of an identifier and the attributes, as are the updated ones.</param>
internal sealed record AbilityContentData(int Revision, object[][] Added, Guid[] Deleted, object[][] Updated)
    : ContentData(ContentKinds.Abilities, Revision);

/// <param name="Added">Texts by their keys, as are the updated ones.</param>
internal sealed record LocalizationContentData(int Revision, Dictionary<string, string> Added, string[] Deleted, Dictionary<string, string> Updated)
    : ContentData(ContentKinds.Texts, Revision)
{
    public LocalizationContentData In(string language) =>
        this with { Added = TextFiles.Translate(language, Added), Updated = TextFiles.Translate(language, Updated) };
}
