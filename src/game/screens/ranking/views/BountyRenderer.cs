using vantrel.leagues;

namespace vantrel.ranking.views;

/// <summary>Shows a crown where others have their place: whoever has a bounty on them stands outside the ranking.</summary>
public sealed class BountyRenderer : Subscriber<LeaderboardRankData>
{
    [Authored]
    private SceneObject crown = null!;

    [Authored]
    private SceneObject place = null!;

    protected override void modelChanged()
    {
        crown.SetActive(Model!.Rank == LeaderboardRankData.Bounty);
        place.SetActive(Model.Rank != LeaderboardRankData.Bounty);
    }
}
