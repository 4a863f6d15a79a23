using System.Collections;
using vantrel.navigation;
using vantrel.rewards;

namespace vantrel.social.referral;

/// <summary>The player takes what they get for their friends.</summary>
public sealed class FriendReferralClaimRewards : Subscriber<FriendReferralUnclaimedRewardData>
{
    /// <summary>How long the player waits for answers before they see what has come, in seconds.</summary>
    private const float patience = 10;

    /// <summary>The page has to go: what the screen asks of players who leave it comes after that.</summary>
    [Authored]
    private SceneEvent onClaim = new();

    private int expected;

    public void Event_ClaimRewards()
    {
        if (expected == 0 && Model!.UnclaimedRewardsAttribute.Value is > 0 and var count)
        {
            expected = count;
            onClaim.Invoke();
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(claim().AsCommand()));
        }
    }

    private IEnumerator claim()
    {
        var session = SessionProvider.Find();
        session.AddListener<FriendReferralRewards>(count);

        try
        {
            session.WriteSimpleMessage("ClaimFriendReferralRewards");
            yield return new While(() => expected > 0).InterruptAfter(patience);
        }
        finally
        {
            session.RemoveListener<FriendReferralRewards>(count);
            expected = 0;
        }

        var rewards = new PresentAllPendingRewardsToPlayer();
        yield return rewards;

        if (!rewards.Interrupted)
        {
            yield return new GoToLanding();
        }
    }

    private void count(FriendReferralRewards answer) => expected = Math.Max(0, expected - 1);
}
