using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.sessions;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks how far the player is in their campaigns. No sign-in ends without the answer.</summary>
internal sealed class MicroCampaignGetProgress : Request
{
    protected override void Answer(Session session, Account account) => session.Send(Progress.Of(account, session.Server));
}

internal sealed record MicroCampaignProgress([property: JsonPropertyName("Nodes")] MicroCampaignNodeData[] Nodes);

/// <param name="Node">Of a match.</param>
/// <param name="Status">"Available", "Unavailable" or "Complete".</param>
internal sealed record MicroCampaignNodeData(
    [property: JsonPropertyName("CampaignID")] Guid Node, [property: JsonPropertyName("Status")] string Status);
