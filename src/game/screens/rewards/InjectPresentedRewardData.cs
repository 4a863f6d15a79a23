/*
 * Polls the context that PresentRewardsToPlayer creates and copies each new offer into the data
 * that the screen's subscribers read. A single DataComposition is handed to the provider at the
 * start and then changed in place. Turning a page moves the claim count's page first and takes the
 * offset in RewardData from it, so the two stay in step. Both ways end by claiming the page's
 * empty places, without which the page would never count as claimed.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.data;
using vantrel.store;
using vantrel.ui.values;
using vrk.core.achievements;
using vrk.core.achievements.messages;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Gives the screen of rewards what it shows: one offer after the other, a page at a time.</summary>
public sealed class InjectPresentedRewardData : Component
{
    private readonly RewardData rewardData = new();
    private readonly BasicName name = new("");
    private readonly BasicDescription description = new(null);
    private readonly BasicProgress progress = new(0, 1);

    [Authored]
    private SubscriptionProvider rewardProvider = null!;

    [Authored]
    private RewardAnimatorCount rewardAnimator = null!;

    private ClaimedRewards claimedRewardsData = null!;

    /// <summary>Shows what comes after the present page.</summary>
    public void LoadMoreRewards() => CommandUtil.Execute(turnPage());

    protected override void OnStarted() => StartTask(follow());

    private IEnumerator follow()
    {
        claimedRewardsData = new ClaimedRewards(rewardData);
        rewardProvider.Data = new DataComposition(rewardData, name, claimedRewardsData, description, progress, new BasicQuantity(1));

        while (true)
        {
            // Another presentation may follow on this screen.
            if (ContextObjectUtil.GetContextObjectByComponent<RewardsContainerContext>(PresentRewardsToPlayer.ContextName)?.iCanHasRewards is not { } offer)
            {
                yield return null;
                continue;
            }

            // Compares references: the same offer object is set up once, however many frames it
            // stays in the context.
            if (offer != rewardData.CurrentOffer)
            {
                // The things of the last offer stay in place until their dismissal has played.
                while (rewardAnimator.DismissRewardsAnimation.Blocking)
                {
                    yield return null;
                }

                // Back to page one before the offset is read, or the new offer would start at the
                // old one's page.
                claimedRewardsData.Reset();
                entitle(offer);
                rewardData.PageOffset = claimedRewardsData.GetPageOffset();
                rewardData.CurrentOffer = offer;
                // Needs the new offer and offset in place, since it counts the places from them.
                claimPlaceholderRewards();
            }

            yield return null;
        }
    }

    private void entitle(IHasRewards offer)
    {
        switch (offer)
        {
            case IPresentableRewards presentable:
                name.SetName(presentable.Name ?? "");
                description.SetDescription(presentable.Description ?? "");
                break;

            case AchievementCompleted { Achievement: var achievement }:
                name.SetName(achievement.Name);
                description.SetDescription(achievement.Attributes.GetAttribute(VantrelAttributes.Description).Value?.DisplayText);
                // Shown as full, goal of goal; an achievement without a status counts as 1 of 1.
                var goal = AchievementStatuses.Find().All.GetValueOrDefault(achievement.AchievementID)?.Max ?? 1;
                progress.Set(goal, goal);
                break;

            default:
                // The first gift product among the rewards names the whole offer; without one, the
                // title's key comes from the offer's type.
                var gift = offer.Rewards?.OfType<ArchetypeReward>().SelectMany(static reward => reward.Rewards ?? []).Select(static id =>
                    Archetypes.Find().TryGetArchetype(id, out var archetype)
                        && archetype.TryGetOne<ProductData>() is { ProductType: ProductTypes.Gifts } product ? product : null)
                    .FirstOrDefault(static product => product is not null);
                name.SetName(L.LT(gift is null ? $"rewards.offertype.{offer.GetType().Name}" : $"{gift.Name?.ID}.reward.title"));
                description.SetDescription(gift is null ? "" : L.LT($"{gift.Name?.ID}.reward.description"));
                break;
        }
    }

    /// <summary>Nobody has to open the page's empty places.</summary>
    private void claimPlaceholderRewards()
    {
        // A special box fills one place and leaves two null: three places less one thing makes two
        // claims. Places past the end of the list aren't claimed, as the total doesn't count them.
        var places = Math.Min(rewardData.RewardsLeft, ClaimedRewards.REWARDS_PER_PAGE);

        for (var i = rewardData.DisplayableRewardsCount(ClaimedRewards.REWARDS_PER_PAGE); i < places; i++)
        {
            Log.Info("Claiming placeholder reward");
            claimedRewardsData.ClaimReward();
        }
    }

    private IEnumerator turnPage()
    {
        yield return rewardAnimator.DismissRewardsAnimation.TriggerAndBlock();

        // The screen may have gone while the animation played.
        if (this.Exists())
        {
            claimedRewardsData.NextPage();
            rewardData.PageOffset = claimedRewardsData.GetPageOffset();
            claimPlaceholderRewards();
        }
    }
}
