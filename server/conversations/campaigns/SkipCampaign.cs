using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.matches.computer;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns;

/// <summary>The player knows card games, and leaves out the campaign that introduces new ones. What it would have brought they get at once.</summary>
internal sealed class SkipCampaign : Request
{
    protected override void Answer(Session session, Account account) => account.Database.Together(() =>
    {
        var introduction = session.Server.Content.Get<Campaigns>().All.First(static campaign => campaign.IntroducesPlayers);
        var offer = new VantrelEntitlementReward("road.skipped", "road.skipped.words", Progress.Pass(account, session.Server, introduction.Nodes));

        if (offer.Rewards.Count > 0)
        {
            session.Server.Rewards.Grant(account, $"campaign {introduction.ID} skipped", [offer]);
        }
        else
        {
            // Clients wait for all three.
            session.SendOnceStored(Progress.Of(account, session.Server));
            session.SendOnceStored(offer);
        }

        Lessons.SkipFirst(account);
        session.SendOnceStored(new CampaignSkipped());
    });
}

internal sealed record CampaignSkipped;

internal sealed record VantrelEntitlementReward(LocalizableText Title, LocalizableText Description, IReadOnlyList<Reward> Rewards) : Offer;
