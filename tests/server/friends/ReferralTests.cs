/*
 * Compares the reward that the referral page announces with the one that a player gets on claiming
 * it, using an account made with "friends-came".
 */
namespace vantrel.server.tests.friends;

/// <summary>Players bring their friends to the game.</summary>
public sealed class ReferralTests
{
    [Fact]
    public async Task WhatThePageSaysThatFriendsBring_IsWhatThePlayerGets()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "annabel", 1, "friends-came");

        await ann.Say("GetFriendReferralRewards");
        var told = (await ann.HearOf("FriendReferralRewardConfiguration"))["Rewards"]![0]!["RewardDefs"]![0]!;
        await ann.Say("ClaimFriendReferralRewards");
        var given = (await ann.HearOf("FriendReferralRewards"))["rewards"]![0]!;

        // Compared as text, so the two must agree in their fields, values and order.
        Assert.Equal(told.ToJsonString(), given.ToJsonString());
    }
}
