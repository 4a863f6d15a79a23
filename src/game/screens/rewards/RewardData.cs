using vantrel.rewards.nodes;
using vantrel.store;
using vantrel.util;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>What the screen of rewards shows: an offer, as a row of things of which a page is in sight.</summary>
public sealed class RewardData : VersionedDataComponent
{
    /// <summary>Marks products that nobody needs to see.</summary>
    public const string DO_NOT_PRESENT_TAG = "DoNotPresentReward";

    private readonly List<RewardNode?> availableRewards = [];
    private ulong cachedVersion;

    public IHasRewards? CurrentOffer
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>Shown where there is no offer.</summary>
    public IReadOnlyList<RewardDefinition>? NonOfferRewards
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>The place of the page's first thing among all.</summary>
    public int PageOffset
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>In the order in which they are shown. Places that belong to the one before are null.</summary>
    public IReadOnlyList<RewardNode?> AvailableRewards
    {
        get
        {
            if (cachedVersion != Version)
            {
                cachedVersion = Version;
                availableRewards.Clear();
                availableRewards.AddRange(getRewardNodes(CurrentOffer?.Rewards ?? NonOfferRewards ?? []));
            }

            return availableRewards;
        }
    }

    /// <summary>From the page in sight on.</summary>
    public int RewardsLeft => AvailableRewards.Count - PageOffset;

    public int TotalRewardCount => AvailableRewards.Count;

    /// <param name="index">Within the page.</param>
    public RewardNode? GetRewardAtIndex(int index) => AvailableRewards.ElementAtOrDefault(PageOffset + index);

    /// <summary>How many things there are within so many places of the page.</summary>
    public int DisplayableRewardsCount(int max) => AvailableRewards.Skip(PageOffset).Take(max).Count(static node => node is not null);

    public override string ToString() => $"[RewardData] AvailableRewards ({string.Join(", ", AvailableRewards)})";

    private static IEnumerable<RewardNode?> getRewardNodes(IReadOnlyList<RewardDefinition> rewards)
    {
        var things = new List<ArchetypeRewardNode>();

        foreach (var reward in rewards)
        {
            if (reward is not IRewardWithArchetypeIDs { ArchetypeIDs: { } ids })
            {
                continue;
            }

            if (reward.Flavor?.Contains("SpecialBox", StringComparison.Ordinal) == true)
            {
                var inner = new List<ArchetypeRewardNode>();
                collectArchetypes(ids, null, inner);
                yield return new SpecialBoxRewardNode(inner, reward.Flavor);

                // It takes a whole page.
                yield return null;
                yield return null;
            }
            else
            {
                collectArchetypes(ids, reward.Flavor, things);
            }
        }

        var counted = rewards.SelectMany(static reward => reward switch
        {
            VantrelFakeChestReward { Currencies: { } currencies } => currencies.Select(static currency => new CurrencyRewardNode(currency)),
            VantrelCurrencyReward currency => [new CurrencyRewardNode(currency)],
            VantrelKQTReward points => [new KQTPointsRewardNode(points)],
            VantrelQCPReward points => [new QCPRewardNode(points)],
            _ => Enumerable.Empty<RewardNode>(),
        });

        foreach (var node in things.Concat(counted)
            .Concat(rewards.OfType<TotemReward>().Select(static totem => new TotemRewardNode(totem)))
            .Concat(rewards.OfType<BinReward>().Select(static bin => new BinRewardNode(bin))))
        {
            yield return node;
        }
    }

    /// <summary>Several of the same are one thing, unless they are chests.</summary>
    private static void collectArchetypes(IEnumerable<ArchetypeID> ids, string? flavor, List<ArchetypeRewardNode> nodes)
    {
        var archetypes = Archetypes.Find();

        foreach (var id in ids)
        {
            if (!archetypes.TryGetArchetype(id, out var archetype) || archetype.TryGetOne<ProductData>()?.ProductTags.Contains(DO_NOT_PRESENT_TAG) == true)
            {
                continue;
            }

            if (!archetypes.IsChest(id) && nodes.Find(node => node.ArchetypeID.Equals(id) && node.FlavorTag == flavor) is { } same)
            {
                same.Count++;
            }
            else
            {
                nodes.Add(new ArchetypeRewardNode(id, flavor, 1));
            }
        }
    }
}
