namespace vantrel.runs.line;

/// <summary>Shows whoever is next in a run; when it is over, who has ended it.</summary>
public sealed class NextOpponent : VersionedSubscriber<RoundListData>
{
    [Authored]
    private SubscriptionProvider[] opponent = [];

    [Authored]
    private SceneObject[] shownWhileNext = [];

    protected override void dirtyUpdate()
    {
        var next = Model!.Current;
        Array.ForEach(shownWhileNext, shown => shown.SetActive(next is not null));

        if ((next ?? Model.LastBeaten ?? Model.Rounds.LastOrDefault()) is { } shown)
        {
            Array.ForEach(opponent, view => view.Data = shown);
        }
    }
}
