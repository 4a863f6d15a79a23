/*
 * Switches between attacking with all units and taking them back, depending on the current offer.
 * Toggle starts the task toggle, which runs the command that choose picks, and IsAttacking keeps a
 * second one from starting meanwhile. TryTakeBack only goes backwards: by keys it unselects one
 * fighter, otherwise it relies on Toggle.
 */
using System.Collections;
using vantrel.cards;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.input.modules;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;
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

    /// <summary>
    /// Nobody fights any more whom the player has chosen for it, if there is somebody. With keys, which take back one after the other, it is only
    /// the last one.
    /// </summary>
    public bool TryTakeBack()
    {
        // Forced fighters don't count: if only they are selected, there is nothing to take back.
        if (Selection.Get().CurrentOffer is not MultipleSelectionWithTargetsNode fighters
            || fighters.PreviousSelections.Except(fighters.ForcedSelections).ToArray() is not { Length: > 0 } chosen)
        {
            return false;
        }

        if (EventSystem.Current.UsesKeys())
        {
            var shown = AnimationMatchData.Find().AttackEffects;
            // Attackers come first, then defenders, and the last one among the chosen is taken.
            // With A, B and C shown and A and B chosen, that is B; if none of the chosen is shown,
            // it is the last chosen.
            CommandUtil.Execute(new TryUnselectEntity(
                shown.GetAllAttackers().Concat(shown.DefenderPairs.Select(static pair => pair.Defender)).LastOrDefault(chosen.Contains) ?? chosen[^1]));
        }
        else
        {
            Toggle();
        }

        return true;
    }

    /// <summary>
    /// The order matters: an offer with nobody selected must be caught first, or it would get
    /// UnselectAllAttackers.
    /// </summary>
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

        // Reset even if the command fails, or Toggle would refuse from then on.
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
