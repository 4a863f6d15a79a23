using vantrel.campaigns.nodes;

namespace vantrel.campaigns;

/// <summary>How the player gets from a place of a campaign into what is played there.</summary>
public static class NodeLaunch
{
    /// <summary>The story scene there, or the match.</summary>
    public static Command Of(DataComposition node) => GetPlayCinematicCommand(node) ?? (node.GetOne<CampaignNodePlayData>() is { PromptDeckTypeSelect: true }
        ? new PromptCampaignDeckTypeSelect(node)
        : new PlayAdvancedCampaignGame(node));

    /// <summary>Null if there is no story scene. While the first ones are seen, the match after them is made ready.</summary>
    public static Command? GetPlayCinematicCommand(DataComposition node)
    {
        if (node.GetOne<CampaignNodePlayData>() is not { MovieToPlay.Length: > 0 })
        {
            return null;
        }

        var data = node.GetOne<NodeData>();
        return data.GetNextNode() is { SolitaireID: not null, Status: not OpponentStatus.Complete } next
            && next.EntryCampaignID == AdvancedCampaignProvider.OnboardingCampaignID
            ? new PlayAdvancedCampaignCinematicAndGame(next.EntryCampaignID, node, next.Composition!)
            : new PlayAdvancedCampaignCinematic(data.EntryCampaignID!, node);
    }
}
