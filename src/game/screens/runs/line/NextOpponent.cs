using vantrel.campaigns.nodes;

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

        if ((next ?? ender()) is { } shown)
        {
            Array.ForEach(opponent, view => view.Data = shown);
        }
    }

    /// <summary>The last one in the line if they are beaten. Those to whom the player has lost stand behind the line once more.</summary>
    private DataComposition? ender() =>
        Model!.Rounds.LastOrDefault(static round => !round.GetOne<RoundData>().IsLoss) is { } last && last.GetOne<RoundData>().RoundState == OpponentStatus.Complete
            ? last
            : Model.Rounds.LastOrDefault();
}
