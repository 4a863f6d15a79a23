namespace vantrel.ranking.views;

/// <summary>Marks the player's own row, and those of friends.</summary>
public sealed class LeaderboardPlayerRenderer : Subscriber<LeaderboardPlayerData>
{
    [Authored]
    private SceneObject self = null!;

    [Authored]
    private SceneObject friend = null!;

    protected override void modelChanged()
    {
        self.SetActive(Model!.IsSelf);
        friend.SetActive(Model.IsFriend);
    }
}
