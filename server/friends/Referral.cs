using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.friends;

/// <summary>What players get for friends whom they bring to the game.</summary>
internal sealed record Referral(IReadOnlyList<(int Friends, Reward Prize)> Tiers)
{
    /// <summary>The note of an account that says who has brought it, until that counts.</summary>
    public const string BroughtBy = "broughtBy";

    private const int referredCount = 10494;
    private const int referredUnclaimed = 10496;
    private const string claimed = "claimedReferrals";

    /// <summary>For an account that begins so.</summary>
    public static void Begin(Account account, int count, int unclaimed) =>
        account.Write(new GameAttribute(referredCount, count), new GameAttribute(referredUnclaimed, unclaimed));

    /// <summary>Somebody whom the player has brought has played.</summary>
    public void Count(LocalServer server, Account player) => SetCount(server, player, player.Read<int>(referredCount) + 1);

    public void SetCount(LocalServer server, Account player, int count)
    {
        GameAttribute[] attributes =
        [
            new(referredCount, count),
            new(referredUnclaimed, Tiers.Count(tier => tier.Friends <= count) - player.Note<int>(claimed)),
        ];
        player.Write(attributes);
        server.Registry.Tell(player, new AccountPropertiesUpdated(player.ID, attributes));
    }

    /// <summary>The player takes all that they have earned. They hear of each by itself.</summary>
    public void Claim(Session session, Account player) => player.Database.Together(() =>
    {
        var (count, taken) = (player.Read<int>(referredCount), player.Note<int>(claimed));

        foreach (var (friends, prize) in Tiers.Where(tier => tier.Friends <= count).Skip(taken))
        {
            session.Server.Rewards.Grant(
                player,
                FormattableString.Invariant($"{friends} friends"),
                [new VantrelGenericRewards("referral.reward", "referral.reward.words", [prize])],
                () => player.SetNote(claimed, ++taken));
            session.SendOnceStored(new FriendReferralRewards([prize], "referral.reward"));
        }

        SetCount(session.Server, player, count);
    });
}

internal sealed record FriendReferralRewards(IReadOnlyList<Reward> Rewards, [property: JsonPropertyName("Title")] LocalizableText Title);
