using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.liveContent;

/// <summary>Asks for the present revision of everything that can change while the client runs.</summary>
internal sealed class GetDynamicVersions : Request
{
    protected override void Answer(Session session, Account account) => session.Send(session.Server.Content.VersionsFor(session));
}

internal sealed record DynamicVersions(Dictionary<string, int> VersionData);

/// <summary>Says that there are new revisions; clients ask for them then.</summary>
internal sealed record ContentDataNotify(string MsgOverride, ContentNotify[] ContentUpdates);

/// <param name="Content">The kind of content.</param>
internal sealed record ContentNotify(string Msg, string Content, int Revision);
