using vantrel.ui.lists;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.collection;

namespace vantrel.looks.tiers;

/// <summary>Lets the player leaf through the tiers of what they look at. It opens at the one that they have reached.</summary>
public sealed class InstantiateCosmeticPreviewItems : InstantiatePaginatedItemDisplay
{
    private readonly List<DataComposition> cosmeticDataList = [];
    private ArchetypeID? chosen;

    /// <param name="archetype">The product or one of its tiers. What has none is there alone.</param>
    /// <param name="isDefaultSelection">Whether it stands for what the player's account has, which is not to be changed here.</param>
    public void UpdateDisplayedCosmetics(ArchetypeComponent archetype, bool isDefaultSelection)
    {
        var provider = Finder.FindOrThrow<TieredProductProvider>();
        cosmeticDataList.Clear();
        var page = 0;

        if (isDefaultSelection || provider.GetTieredProduct(archetype.ArchetypeID) is not var (product, tiers))
        {
            cosmeticDataList.Add(archetype.Composition!);
        }
        else
        {
            var current = provider.EvaluateTieredProduct(product);
            var isOwned = Collection.Find().GetTotalCount(product) > 0;

            // Whoever has bought it uses it as it is, until they reach the first tier.
            if (isOwned && current == product && Archetypes.Find().TryGetArchetype(product, out var basis))
            {
                cosmeticDataList.Add(basis.Composition!);
            }

            foreach (var (i, tier) in tiers.TierInfo.Index())
            {
                if (!Archetypes.Find().TryGetArchetype(tier.TierID, out var known))
                {
                    continue;
                }

                var isCurrent = tier.TierID == current;
                page = isCurrent ? cosmeticDataList.Count / countPerPage : page;
                var item = known.Composition!.Clone();
                item.Add(new TieredProductData(isOwned && tiers.GetTierUnlockedStatus(tier.TierID), isCurrent, i + 1));
                cosmeticDataList.Add(item);
            }
        }

        (CurrentPage, itemCount) = (pageOf(chosen) ?? page, cosmeticDataList.Count);
        chosen = null;
        createItems();
    }

    /// <summary>What is shown; the first, if it is several. Null if there is nothing.</summary>
    public DataComposition? GetCurrentCosmeticData() => cosmeticDataList.ElementAtOrDefault(CurrentPage * countPerPage);

    public void UpdateCurrentPage(ArchetypeID? cosmeticID)
    {
        if (pageOf(cosmeticID) is { } page)
        {
            CurrentPage = page;
            createItems();
        }
    }

    /// <summary>Turns to the tier that the player has chosen. If something else is shown, it is where the next look opens that has it.</summary>
    public void Restore(ArchetypeID? tier)
    {
        chosen = tier;
        UpdateCurrentPage(tier);
    }

    /// <summary>The next page, and after the last one the first.</summary>
    public void Event_IncrementDisplayOrReset()
    {
        if (CanIncrementDisplay)
        {
            Event_IncrementDisplay();
        }
        else if (CanDecrementDisplay)
        {
            CurrentPage = 0;
            createItems();
        }
    }

    protected override int setupItemList() => itemCount;

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false);
        item.GetComponent<SubscriptionProvider>()!.Data = cosmeticDataList[index];
        item.SetActive(true);
        return item;
    }

    private int? pageOf(ArchetypeID? id) =>
        cosmeticDataList.FindIndex(item => item.GetOne<ArchetypeComponent>().ArchetypeID == id) is >= 0 and var index ? index / countPerPage : null;
}
