using System.Collections;
using vantrel.cards;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.combat;

/// <summary>All attack, or nobody does any more.</summary>
public sealed class ToggleSelectAllAttackers : Component
{
    /// <summary>Whether that still takes its time.</summary>
    public bool IsAttacking { get; private set; }

    public void Toggle()
    {
        if (!IsAttacking && Finder.FindOrThrow<PlaymatInput>() is { IsAllowed: true, IsIdle: true })
        {
            StartTask(toggle());
        }
    }

    /// <summary>Nobody fights any more whom the player has chosen for it, if there is somebody.</summary>
    public bool TryTakeBack()
    {
        var hasChosen = Selection.Get().CurrentOffer is MultipleSelectionWithTargetsNode fighters
            && fighters.PreviousSelections.Except(fighters.ForcedSelections).Any();

        if (hasChosen)
        {
            Toggle();
        }

        return hasChosen;
    }

    private static Command? choose() => Selection.Get() switch
    {
        { CurrentOffer: MultipleSelectionWithTargetsNode { PreviousSelections.Count: 0 } fighters } when fighters.Current == fighters =>
            MatchQueues.Find().GetSelectionTimeline?.CurrentPhase == Phases.RepeatAttack ? new SelectAllBerserkers() : null,
        { CurrentOffer: MultipleSelectionWithTargetsNode fighters } when fighters.Current == fighters => new UnselectAllAttackers(),
        { CurrentOffer: SelectionWithTargetsAndActionsNode offer } when offer.Current == offer => new SelectAllAttackers(),
        _ => null,
    };

    private IEnumerator toggle()
    {
        IsAttacking = true;
        SendGameMessage(PlaymatActionCodes.HotkeySelectAll);

        try
        {
            yield return choose();
        }
        finally
        {
            IsAttacking = false;
        }
    }
}
