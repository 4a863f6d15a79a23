/*
 * Counts claims and pages for the offer in RewardData. Claims add up across pages until Reset, and
 * each change marks the component dirty for its subscribers.
 */
using System.Globalization;

namespace vantrel.rewards;

/// <summary>How far the player has come with the offer that is shown.</summary>
public sealed class ClaimedRewards(RewardData rewards) : VersionedDataComponent
{
    public const int REWARDS_PER_PAGE = 3;

    /// <summary>Counted from 1.</summary>
    private int rewardPage = 1;

    /// <summary>On all pages.</summary>
    private int claimedRewards;

    /// <summary>
    /// With four rewards, page two would need six claims; AllRewardsClaimed covers such a short
    /// last page.
    /// </summary>
    public bool CurrentPageClaimed => claimedRewards >= rewardPage * REWARDS_PER_PAGE;

    /// <summary>
    /// The total includes empty places, so those have to be claimed too.
    /// </summary>
    public bool AllRewardsClaimed => rewards.CurrentOffer is not null && claimedRewards == rewards.TotalRewardCount;

    public int GetPageOffset() => (rewardPage - 1) * REWARDS_PER_PAGE;

    public void ClaimReward()
    {
        claimedRewards++;
        markDirty();
    }

    public void NextPage()
    {
        rewardPage++;
        markDirty();
    }

    public void Reset()
    {
        (rewardPage, claimedRewards) = (1, 0);
        markDirty();
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{base.ToString()}: Claimed: {claimedRewards}, Page: {rewardPage}");
}
