/*
 * Adds the debt cost of the current choice to what the player owes already and shows the sum. It
 * is worked out anew when the model changes or when an update finds another choice than the cached
 * one.
 */
using vantrel.match.state;
using vrk.core.animation;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows what a player will owe if they answer the open question as they are about to.</summary>
public sealed class SetPlayerDebtPreviewDisplay : Subscriber<PlayerMana>
{
    [Authored]
    private SetAnimParam debtPreviewAnimator = null!;

    [Authored]
    private Text label = null!;

    private Selection? selection;
    private ISelectionNode? cachedChoice;

    protected override void modelChanged() => refresh();

    protected override void update()
    {
        base.update();

        if ((selection.Exists() || Finder.TryFind(out selection)) && selection.CurrentChoice != cachedChoice)
        {
            refresh();
        }
    }

    private void refresh()
    {
        cachedChoice = selection.Exists() ? selection.CurrentChoice : null;
        var cost = cachedChoice is null ? null : DebtCostUtil.FindDebtCost(cachedChoice, isForThisStep: true);
        // A cost of 2 on a debt of 3 shows 5. A null cost compares as false, so it clears the
        // label just as 0 does.
        label.Value = cost > 0 ? StringUtil.IntToString(cost.Value + (Model!.TryGetOne<PlayerDebtData>()?.CurrentDebt ?? 0)) : "";
        debtPreviewAnimator.Event_SetBoolValue(cost > 0);
    }
}
