namespace vantrel.landing;

/// <summary>Shows objects while the player has chosen one of some ways to play.</summary>
public sealed class BuyInElement : VersionedSubscriber<BuyInData>
{
    [Authored]
    private BuyInData.Mode mode = BuyInData.Mode.Campaign;

    [Authored]
    private SceneObject[] toggledObjects = [];

    protected override void dirtyUpdate()
    {
        var isShown = Model!.BuyInMode is { } chosen && (chosen & mode) == chosen;

        foreach (var toggled in toggledObjects)
        {
            toggled.SetActive(isShown);
        }
    }
}
