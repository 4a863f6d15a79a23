using vantrel.cards;
using vantrel.match.state;
using vantrel.platform;
using vrk.core.device;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.board;

/// <summary>Tells on phones when the hand is in the way: while the player chooses on the board alone, outside of their own turn.</summary>
public sealed class PhoneHandCollapseEvents : Component
{
    [Authored]
    private readonly SceneEvent onHandShouldExpand = new();

    [Authored]
    private readonly SceneEvent onHandShouldCollapse = new();

    private ISelectionNode? seen;

    /// <summary>For which of them the hand was last moved.</summary>
    private ISelectionNode? lastSelection;

    protected override void OnFrame()
    {
        if (PlatformUtil.CurrentPlatform != VantrelPlatformUtil.PHONE
            || !Finder.TryFind(out Selection? selection)
            || !Finder.TryFind(out MatchQueues? queues)
            || queues.GetSelectionTimeline is not { Entities: { } match } timeline
            || queues.GetCount(timeline.GameID) > 0
            || selection.CurrentChoice == seen)
        {
            return;
        }

        seen = selection.CurrentChoice;

        if (seen is ICustomChoice)
        {
            onHandShouldCollapse.Invoke();
        }
        else if (seen is IEntityListSelection choice && isNeeded(choice, match) is { } isNeededNow)
        {
            lastSelection = seen;
            (isNeededNow ? onHandShouldExpand : onHandShouldCollapse).Invoke();
        }
    }

    /// <returns>Null if it stays as it is.</returns>
    private bool? isNeeded(IEntityListSelection choice, VantrelEntities match)
    {
        var (available, inHand) = (choice.AvailableSelections, 0);

        for (var i = 0; i < available.Count; i++)
        {
            inHand += match.Find(available[i])?.Parent == match.Player1.Hand ? 1 : 0;
        }

        // Who has just attacked or blocked still looks at the fight.
        var isFighting = lastSelection is MultipleSelectionWithTargetsNode;
        return available.Count == 0 ? match.Player1.Hand is { Children.Count: > 0 } ? true : null
            : inHand == 0 ? choice is SelectionWithTargetsAndActionsNode { Kind: nameof(Phases.MainPhase) } && !isFighting
            : inHand < available.Count && isFighting ? null
            : true;
    }
}
