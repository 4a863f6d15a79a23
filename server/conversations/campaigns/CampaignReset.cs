using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>The player begins anew with the campaign that introduces players. What it has brought doesn't come twice.</summary>
internal sealed class CampaignReset : Request
{
    protected override void Answer(Session session, Account account)
    {
        account.Database.Together(() => Progress.BeginAnew(account, session.Server));
        session.Send(Progress.Of(account, session.Server));
        session.Send(new CampaignStatus([]));
    }
}

internal sealed record CampaignStatus([property: JsonPropertyName("Nodes")] object[] Nodes);
