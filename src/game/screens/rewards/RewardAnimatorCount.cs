using vantrel.animation;
using vantrel.context;
using vrk.engine.animation;

namespace vantrel.rewards;

/// <summary>Has the screen arrange itself for as many things as there are, and passes over an offer that has nothing to show.</summary>
public sealed class RewardAnimatorCount : VersionedSubscriber<RewardData>
{
    private const int MAX_CHEST_DISPLAY = 3;

    /// <summary>Plays between two offers or pages.</summary>
    [Authored]
    public TriggeredBlockingAnimation DismissRewardsAnimation = null!;

    [Authored]
    private string chestCountParam = "ChestCount";

    [Authored]
    private string beginChestPresentationTrigger = "BeginPresentation";

    [Authored]
    private string campaignDeckRewardParameter = "CampaignDeckReward";

    private Animator animator = null!;

    protected override void start() => animator = Object.GetComponentInParents<Animator>()!;

    protected override void dirtyUpdate()
    {
        // Before the first offer there is nothing to pass over.
        if (Model!.CurrentOffer is null && Model.NonOfferRewards is null)
        {
            return;
        }

        if (!abort())
        {
            animator.SetInteger(chestCountParam, Model.DisplayableRewardsCount(MAX_CHEST_DISPLAY));
            animator.SetTrigger(beginChestPresentationTrigger);
        }

        animator.SetBool(campaignDeckRewardParameter, Model.CurrentOffer is FakeCampaignChestRewardOffer);
    }

    private bool abort()
    {
        if (Model!.RewardsLeft > 0
            || ContextObjectUtil.GetContextObjectByComponent<PlayerAcknowledgementState>(PresentRewardsToPlayer.ContextName) is not { } state)
        {
            return false;
        }

        state.Acknowledged = true;
        return true;
    }
}
