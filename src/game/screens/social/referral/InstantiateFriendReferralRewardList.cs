/*
 * Rebuilds all rows whenever the configuration changes, fewest friends first as the model sorts
 * them. Each row gets its own data, from which its views show whether it is reached and whether
 * that is news.
 */
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.binding.instantiation;

namespace vantrel.social.referral;

/// <summary>Lists what there is for friends.</summary>
public sealed class InstantiateFriendReferralRewardList : Subscriber<FriendReferralRewardConfigurationData>
{
    [Authored]
    private SubscriptionProvider template = null!;

    [Authored]
    private SceneObject parent = null!;

    protected override void modelChanged()
    {
        // Copied first, since destroying children could change the collection being walked.
        foreach (var shown in parent.Transform.Children.ToArray())
        {
            shown.Object.Destroy();
        }

        var count = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.ReferredCount).Value;

        foreach (var reward in Model!.Rewards)
        {
            // With a count of 5 and 3 saved, tier 3 is reached, tier 5 is reached and news, and
            // tier 10 is locked. A null count reaches none.
            var isReached = count >= reward.RequiredFriends;
            var row = InstantiateUtil.Instantiate(template, parent.Transform, zeroTransform: true);
            row.SetActive(true);
            row.Data = new DataComposition(
                new FriendReferralRewardData(
                    reward.RequiredFriends, reward.RewardDefs, isReached, isReached && Prefs.Instance.UnlockedReferralRewards < reward.RequiredFriends),
                new BasicDescription(reward.Description?.DisplayText ?? ""));
        }

        if (count is { } seen)
        {
            // Saved only after the loop, because the rows compare with the old value.
            Prefs.Instance.UnlockedReferralRewards.Set(seen);
        }
    }
}
