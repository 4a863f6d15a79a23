using vantrel.quests.views;
using vrk.engine.drawing;

namespace vantrel.social.referral;

/// <summary>Shows and names what there is for friends.</summary>
public sealed class FriendReferralRewardItemDisplay : Subscriber<FriendReferralRewardData>
{
    [Authored]
    private Art picture = null!;

    /// <summary>The same for what has the shape of a card.</summary>
    [Authored]
    private Art tall = null!;

    [Authored]
    private Icon sign = null!;

    [Authored]
    private Text label = null!;

    protected override void modelChanged()
    {
        label.Value = PrizeView.Show(Model!.RewardDefs.FirstOrDefault(), picture, tall, sign);

        if (Model.RewardDefs.Count > 1)
        {
            Log.Warning($"There are more kinds of rewards than there are places to show them for tier #{Model.RequiredFriends}", this);
        }
    }
}
