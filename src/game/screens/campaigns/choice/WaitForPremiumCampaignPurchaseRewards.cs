/*
 * Looks up which archetypes the bought campaign refers to, then searches the available rewards
 * until one covers them all or the time is up. The find is left in PurchaseReward, and Status
 * tells a campaign without rewards from a wait that ran out.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.rewards;
using vantrel.rewards.messages;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.errors;

namespace vantrel.campaigns.choice;

/// <summary>Waits for what comes with a campaign that the player has just bought.</summary>
public sealed class WaitForPremiumCampaignPurchaseRewards(ProductData campaignProduct) : Command, IFailable
{
    /// <summary>Nothing comes with it.</summary>
    private const int NoRewardsErrorCode = 1;
    private const int TimedOutErrorCode = 2;

    /// <summary>In seconds.</summary>
    private const float RewardTimeout = 5;

    /// <summary>Null if nothing came.</summary>
    public VantrelEntitlementReward? PurchaseReward { get; private set; }

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        if (Archetypes.Find().All[campaignProduct.ArchetypeID].GetAttribute(VantrelAttributes.ReferencedArchetypeIDs).Value is not { Length: > 0 } pending)
        {
            Status = NoRewardsErrorCode;
            yield break;
        }

        // The condition stores what it finds as it tests, so PurchaseReward is still null after
        // the wait only if the time ran out.
        yield return new While(() => (PurchaseReward = find(pending)) is null).InterruptAfter(RewardTimeout);

        if (PurchaseReward is null)
        {
            Status = TimedOutErrorCode;
        }
    }

    /// <summary>
    /// One reward has to hold everything pending: for A and B, a reward with A, B and C fits, one
    /// with A alone doesn't. Its first entry must be an ArchetypeReward.
    /// </summary>
    private static VantrelEntitlementReward? find(ArchetypeID[] pending) => AvailableRewards.Get().OfType<VantrelEntitlementReward>()
        .FirstOrDefault(offer => offer.Rewards is [ArchetypeReward, ..]
            && !pending.Except(offer.Rewards.OfType<ArchetypeReward>().SelectMany(static gift => gift.ArchetypeIDs ?? [])).Any());
}
