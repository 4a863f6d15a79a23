/*
 * Writes the model's number in the current culture's format to the Text that its own object must
 * have.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.social.referral;

/// <summary>Says how many friends it takes.</summary>
public sealed class FriendReferralRewardNumber : Subscriber<FriendReferralRewardData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = Model!.RequiredFriends.ToString(CultureInfo.CurrentCulture);
}
