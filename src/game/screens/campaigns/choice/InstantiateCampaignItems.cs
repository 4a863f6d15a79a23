using vantrel.context;
using vrk.core.binding.instantiation;
using vrk.core.data;

namespace vantrel.campaigns.choice;

/// <summary>
/// Shows the campaigns beside each other: those that the player has begun first, then new ones, and last those that are over. Whoever has seen
/// them here knows them.
/// </summary>
public sealed class InstantiateCampaignItems : Component
{
    [Authored]
    private SubscriptionProvider itemPrefab = null!;

    protected override void OnStarted()
    {
        var campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();

        foreach (var campaign in campaigns.All.Values.OrderBy(orderOf))
        {
            InstantiateUtil.Instantiate(itemPrefab, Transform, zeroTransform: false).Data = campaign;
        }

        if (campaigns.HaveNewCampaignAvailable)
        {
            var seen = Finder.FindOrThrow<preferences.VtrCloudPrefsProvider>().SeenCampaigns;

            foreach (var id in campaigns.All.Keys.Where(id => !seen.Contains(id)))
            {
                seen.Add(id);
            }

            campaigns.HaveNewCampaignAvailable = false;
        }

        ContextObjectUtil.CleanupContextObject(CreateCampaignSelectContext.CampaignSelectContextName, warnIfMissing: false);
    }

    private static int orderOf(DataComposition campaign) =>
        campaign.GetOne<CampaignData>().CampaignID == AdvancedCampaignProvider.StrangerGameCampaignID ? int.MaxValue
        : campaign.GetOne<AdvancedCampaignProgressData>().Status switch
        {
            CampaignProgressStatus.InProgress => 0,
            CampaignProgressStatus.Unstarted => 1,
            _ => campaign.GetOne<AdvancedCampaignAnimateCompletionData>().AnimateCompletion ? -1 : 2,
        };
}
