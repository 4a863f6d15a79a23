/*
 * Rebuilds a row of pips at each update, one for each life of the run, and fills as many as there
 * are lost rounds. A mode without a state has no lives and so no pips.
 */
using vantrel.campaigns.nodes;
using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ui.tooltips;

namespace vantrel.runs.line;

/// <summary>Shows how many losses a run allows, and how many there were. Their tooltips tell against whom.</summary>
public sealed class RoundLosses : VersionedSubscriber<RoundListData>
{
    [Authored]
    private ChildPrefabInstantiator emptyPip = null!;

    [Authored]
    private ChildPrefabInstantiator fullPip = null!;

    [Authored]
    private bool fillLeftToRight = true;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        DataComposition[] lostRounds = [.. Model!.Rounds.Where(static round => round.GetOne<RoundData>().RoundState == OpponentStatus.Lost)];
        var lives = GameModeProvider.Find().GetStateForMode(Model.GetOne<GameModeData>().Mode)?.TotalLives ?? 0;

        // Copied first, because destroying children can change the collection that is being walked
        // through.
        foreach (var child in Transform.Children.ToArray())
        {
            child.Object.Destroy();
        }

        for (var i = 0; i < lives; i++)
        {
            // With three lives and one loss, filling from the left gives 0, 1, 2, so the first pip
            // is full; from the right it gives -2, -1, 0, so the last one is.
            var loss = fillLeftToRight ? i : i - (lives - lostRounds.Length);
            var isLost = loss >= 0 && loss < lostRounds.Length;
            var pip = (isLost ? fullPip : emptyPip).Instantiate();

            // A lost round whose opponent has no name still fills its pip, but gets no tooltip.
            if (isLost && lostRounds[loss].GetOne<NameLookup>().Name is { Length: > 0 } name)
            {
                pip.GetComponentForced<StringTooltipSource>().TooltipString = L.LT("runs.lostto", name);
            }
        }
    }
}
