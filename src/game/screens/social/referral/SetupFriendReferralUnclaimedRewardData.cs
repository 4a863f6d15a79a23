using vantrel.cards.archetypes;
using vrk.core.account;

namespace vantrel.social.referral;

/// <summary>Gives the views at its object how many rewards for friends the player has yet to take.</summary>
public sealed class SetupFriendReferralUnclaimedRewardData : Component
{
    protected override void OnStarted() => this.GetComponentOrThrow<SubscriptionProvider>().Data =
        new DataComposition(new FriendReferralUnclaimedRewardData(AccountProvider.Find().Account.GetAttribute(VantrelAttributes.ReferredUnclaimed)));
}
