namespace vantrel.match.end;

/// <summary>Where the result of a match shows what it has done for the player's rank.</summary>
public sealed class RankUpProvider : Component
{
    /// <summary>Unseen until there is something to show.</summary>
    [Authored]
    private SceneObject panel = null!;

    public void SetData(DataComposition data)
    {
        this.GetComponentOrThrow<SubscriptionProvider>().Data = data;
        panel.SetActive(true);
    }
}
