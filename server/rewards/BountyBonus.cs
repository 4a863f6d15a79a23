using vantrel.server.economy;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.rewards;

/// <summary>What it brings to beat somebody who has a bounty on them.</summary>
internal sealed record BountyBonus(IReadOnlyList<Reward> Rewards) : Offer;

/// <summary>Each bounty can be had once.</summary>
internal sealed class CollectBounty : Aftermath
{
    private const string note = "bountiesHad";

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        var (account, opponent) = (played.Account, played.Game.Players[1 - played.Seat]);
        var had = account.Note<HashSet<Guid>>(note) ?? [];

        if (played.HasWon && opponent.HasBounty && had.Add(opponent.AccountID))
        {
            account.SetNote(note, had);
            told.OffersBefore.Add(new BountyBonus([new VantrelChestReward(played.Server.Content.Get<Economy>().ChestOf("golden").ID)]));
        }
    }
}
