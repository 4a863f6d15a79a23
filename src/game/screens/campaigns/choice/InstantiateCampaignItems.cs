using System.Collections;
using System.Globalization;
using vantrel.context;
using vantrel.store;
using vantrel.ui.lists;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.campaigns.choice;

/// <summary>
/// Shows the campaigns beside each other, as many as there is room for: those that the player has begun first, then new ones, and last those that
/// are over. Whoever has seen them here knows them.
/// </summary>
public sealed class InstantiateCampaignItems : InstantiatePaginatedItemDisplay
{
    /// <summary>Between two of them.</summary>
    [Authored]
    private float spacing = 40;

    /// <summary>The arrows between pages, for as long as there are several.</summary>
    [Authored]
    private SceneObject pager = null!;

    [Authored]
    private Text pageNumber = null!;

    private DataComposition[] campaignDataList = [];
    private ulong shownVersion;
    private bool isBuilt;

    private int fitting => Math.Max(1, (int)((spacing + ((RectTransform)Transform).Size.X) / (spacing + ((RectTransform)itemPrefab!.Transform).Size.X)));

    protected override IEnumerator start()
    {
        Finder.FindOrThrow<ProductProvider>().Request();
        yield return null;
        countPerPage = fitting;
        yield return base.start();
        isBuilt = true;
    }

    protected override void OnFrame()
    {
        if (!isBuilt)
        {
            return;
        }

        if (countPerPage != fitting)
        {
            (CurrentPage, countPerPage) = (CurrentPage * countPerPage / fitting, fitting);
            createItems();
        }

        if (shownVersion != Version)
        {
            shownVersion = Version;
            pager.SetActive(itemCount > countPerPage);
            pageNumber.Value = string.Create(CultureInfo.CurrentCulture, $"{CurrentPage + 1} / {(itemCount + countPerPage - 1) / countPerPage}");
        }
    }

    protected override int setupItemList()
    {
        var campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();
        campaignDataList = [.. campaigns.All.Values.OrderBy(orderOf).ThenBy(static campaign => campaign.TryGetOne<ProductData>()?.StandardProductSortOrder ?? -1)];

        if (campaigns.HaveNewCampaignAvailable)
        {
            var seen = Finder.FindOrThrow<preferences.VtrCloudPrefsProvider>().SeenCampaigns;

            foreach (var id in campaigns.All.Keys.Where(id => !seen.Contains(id)))
            {
                seen.Add(id);
            }

            campaigns.HaveNewCampaignAvailable = false;
        }

        if (ContextObjectUtil.GetContextObjectByComponent<CampaignSelectContext>(CreateCampaignSelectContext.CampaignSelectContextName) is { } wanted)
        {
            CurrentPage = Math.Max(0, Array.FindIndex(campaignDataList, campaign => campaign.GetOne<CampaignData>().CampaignID == wanted.CampaignID)) / countPerPage;
            ContextObjectUtil.CleanupContextObject(CreateCampaignSelectContext.CampaignSelectContextName, warnIfMissing: false);
        }

        return campaignDataList.Length;
    }

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false);
        item.GetComponent<SubscriptionProvider>()!.Data = campaignDataList[index];
        return item;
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
