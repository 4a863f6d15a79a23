/*
 * Fills a paged row with the campaigns on offer. setupItemList sorts them, picks the page to open
 * and the campaign where keys begin, and returns the count. createInstance then builds the item
 * for an index into that same sorted array, so it relies on setupItemList having run first.
 */
using System.Collections;
using vantrel.context;
using vantrel.preferences;
using vantrel.store;
using vantrel.ui.lists;
using vrk.core.binding.instantiation;

namespace vantrel.campaigns.choice;

/// <summary>
/// Shows the campaigns beside each other, as many as there is room for: those that the player has begun first, then new ones, and last those that
/// are over. Whoever has seen them here knows them.
/// </summary>
public sealed class InstantiateCampaignItems : FittingItemDisplay
{
    private DataComposition[] campaignDataList = [];

    /// <summary>Where keys begin; null where nothing is begun.</summary>
    private DataComposition? first;

    protected override IEnumerator start()
    {
        Finder.FindOrThrow<ProductProvider>().Request();
        return base.start();
    }

    protected override int setupItemList()
    {
        var campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();
        // Ties in orderOf go by the store's sort order, and equal ones keep their order in
        // Offered. A campaign without product data counts as -1, ahead of a product with 0.
        campaignDataList = [.. campaigns.Offered.OrderBy(orderOf).ThenBy(static campaign => campaign.TryGetOne<ProductData>()?.StandardProductSortOrder ?? -1)];

        if (campaigns.HaveNewCampaignAvailable)
        {
            var seen = Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenCampaigns;

            // Goes over All, not Offered, so a campaign that isn't shown here is marked as seen
            // too.
            foreach (var id in campaigns.All.Keys.Where(id => !seen.Contains(id)))
            {
                seen.Add(id);
            }

            campaigns.HaveNewCampaignAvailable = false;
        }

        first = Array.Find(campaignDataList, static campaign => campaign.GetOne<AdvancedCampaignProgressData>().Status == CampaignProgressStatus.InProgress);

        if (ContextObjectUtil.GetContextObjectByComponent<CampaignSelectContext>(CreateCampaignSelectContext.CampaignSelectContextName) is { } wanted)
        {
            var shown = Array.Find(campaignDataList, campaign => campaign.GetOne<CampaignData>().CampaignID == wanted.CampaignID);
            // With 3 to a page, index 7 opens page 2, counted from 0. A campaign that isn't on
            // offer gives index -1, which Math.Max turns into the first page.
            CurrentPage = Math.Max(0, Array.IndexOf(campaignDataList, shown)) / countPerPage;

            // Behind one that is over something else comes next.
            first = shown?.GetOne<AdvancedCampaignProgressData>().Status is null or CampaignProgressStatus.Completed ? first : shown;
            // The wish holds for one setup only; left in place, it would choose the page again the
            // next time.
            ContextObjectUtil.CleanupContextObject(CreateCampaignSelectContext.CampaignSelectContextName, warnIfMissing: false);
        }

        return campaignDataList.Length;
    }

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false);
        item.GetComponentOrThrow<SubscriptionProvider>().Data = campaignDataList[index];

        if (campaignDataList[index] == first)
        {
            beginAt(item);
        }

        return item;
    }

    /// <summary>
    /// Lower comes first: a completion still to be animated (-1) stands even before campaigns in
    /// progress (0), while other finished ones (2) follow the unstarted (1). The campaign tested
    /// first goes last whatever its status.
    /// </summary>
    private static int orderOf(DataComposition campaign) =>
        campaign.GetOne<CampaignData>().CampaignID == AdvancedCampaignProvider.StrangerGameCampaignID ? int.MaxValue
        : campaign.GetOne<AdvancedCampaignProgressData>().Status switch
        {
            CampaignProgressStatus.InProgress => 0,
            CampaignProgressStatus.Unstarted => 1,
            _ => campaign.GetOne<AdvancedCampaignAnimateCompletionData>().AnimateCompletion ? -1 : 2,
        };
}
