using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>The player has seen a story scene of a campaign, to its end or as much as they liked.</summary>
internal sealed class MicroCampaignMovieCompleted : Request
{
    [JsonPropertyName("CampaignID")]
    public Guid? CampaignID { get; init; }

    [JsonPropertyName("NodeID")]
    public required Guid NodeID { get; init; }

    protected override void Answer(Session session, Account account) => account.Database.Together(() =>
    {
        // Only scenes are over by being seen.
        if (session.Server.Content.Get<Campaigns>().Find(NodeID) is (_, { Match: null } scene)
            && Progress.StatusOf(account, session.Server, scene) == Progress.Available)
        {
            Progress.Pass(account, session.Server, scene);
        }

        session.SendOnceStored(new MicroCampaignGameWon("road.won", []));
    });
}

/// <summary>The player has come further in a campaign. It is a notice if it brings anything.</summary>
[KeysAsWritten]
internal sealed record MicroCampaignGameWon(LocalizableText RewardTitle, IReadOnlyList<Reward> Rewards) : Offer;
