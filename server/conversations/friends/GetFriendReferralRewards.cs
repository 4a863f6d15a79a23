/*
 * Turns each tier of the referral content into a reward with the number of friends it needs, and
 * sends them in the order of the tiers. The account isn't consulted: these are the terms, not what
 * the player has reached.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.matches.decisions;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.friends;

/// <summary>The player wants to know what there is for friends whom they bring.</summary>
internal sealed class GetFriendReferralRewards : Request
{
    /// <summary>
    /// A tier has one prize, wrapped here in a list because RewardDefs takes several. The tiers
    /// share one description key, so RequiredFriends tells them apart.
    /// </summary>
    protected override void Answer(Session session, Account account) => session.Send(new FriendReferralRewardConfiguration(
        [
            .. session.Server.Content.Get<Referral>().Tiers
                .Select(tier => new FriendReferralReward(tier.Friends, [tier.Prize], "referral.tier")),
        ]));
}

internal sealed record FriendReferralRewardConfiguration([property: JsonPropertyName("Rewards")] FriendReferralReward[] Rewards);

internal sealed record FriendReferralReward(
    [property: JsonPropertyName("RequiredFriends")] int RequiredFriends,
    [property: JsonPropertyName("RewardDefs")] IReadOnlyList<Reward> RewardDefs,
    [property: JsonPropertyName("Description")] LocalizableText Description);
