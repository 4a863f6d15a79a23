using vantrel.server.conversations.campaigns;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.campaigns;

/// <summary>Whoever wins a match of a campaign comes to the next one.</summary>
internal sealed class WinsInCampaigns : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (!played.HasWon
            || played.Server.Content.Get<OwnMatches>().Of(played.Game) is not { } match
            || played.Server.Content.Get<Campaigns>().Of(match) is not var (campaign, node)
            || Progress.StatusOf(played.Account, played.Server, node) == Progress.Unavailable)
        {
            return;
        }

        var won = new MicroCampaignGameWon(campaign.IsOfPuzzles ? "puzzles.done" : "road.won", Progress.Pass(played.Account, played.Server, node));

        if (won.Rewards.Count > 0)
        {
            told.OffersBefore.Add(won);
        }
        else
        {
            // Clients wait for it, whether it brings anything or not.
            played.Server.Registry.Of(played.Account)?.SendOnceStored(won);
        }
    }
}
