using vantrel.campaigns.nodes;
using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.engine.ui;

namespace vantrel.runs.line;

/// <summary>Shows how many losses a run allows, and how many there were. A press on one tells against whom.</summary>
public sealed class RoundLosses : VersionedSubscriber<RoundListData>
{
    [Authored]
    private ChildPrefabInstantiator emptyPip = null!;

    [Authored]
    private ChildPrefabInstantiator fullPip = null!;

    [Authored]
    private bool fillLeftToRight = true;

    [Authored]
    private SubscriptionProvider? lossRenderer;

    protected override void dirtyUpdate()
    {
        DataComposition[] lostRounds = [.. Model!.Rounds.Where(static round => round.GetOne<RoundData>().RoundState == OpponentStatus.Lost)];
        var lives = GameModeProvider.Find().GetStateForMode(Model.GetOne<GameModeData>().Mode)?.TotalLives ?? 0;

        foreach (var child in Transform.Children.ToArray())
        {
            Destruction.Destroy(child.Object);
        }

        for (var i = 0; i < lives; i++)
        {
            var loss = fillLeftToRight ? i : i - (lives - lostRounds.Length);
            var isLost = loss >= 0 && loss < lostRounds.Length;
            var pip = (isLost ? fullPip : emptyPip).Instantiate();

            var button = pip.GetComponent<Button>();

            if (isLost && lossRenderer.Exists() && button.Exists())
            {
                button.OnClick.AddListener(() =>
                {
                    lossRenderer.Object.SetActive(true);
                    lossRenderer.Data = lostRounds[loss];
                });
            }
        }
    }
}
