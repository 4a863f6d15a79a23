using vantrel.match.state;
using vrk.core.animation;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows what a player still has to pay, as long as there is anything.</summary>
public sealed class SetPlayerDebtDisplay : VersionedSubscriber<PlayerDebtData>
{
    [Authored]
    private Text debtAmountLabel = null!;

    /// <summary>How much of it was paid just now.</summary>
    [Authored]
    private Text powerLossFromDebtAmountLabel = null!;

    [Authored]
    private SetAnimParam debtVisibleEventToFire = null!;

    [Authored]
    private SetAnimParam addDebtEventToFire = null!;

    [Authored]
    private SetAnimParam subtractDebtEventToFire = null!;

    private int cachedDebtAmount;

    /// <summary>For the end of the clips that show a change.</summary>
    public void Event_DebtChangeComplete()
    {
        debtAmountLabel.Value = StringUtil.IntToString(Model!.CurrentDebt);

        if (cachedDebtAmount == 0)
        {
            debtVisibleEventToFire.Event_SetBoolFalse();
        }
    }

    /// <summary>Animators that were hidden have forgotten it.</summary>
    protected override void onEnable()
    {
        base.onEnable();
        cachedDebtAmount = 0;
    }

    protected override void dirtyUpdate()
    {
        var (before, debt) = (cachedDebtAmount, Model!.CurrentDebt);

        if (before == 0)
        {
            if (debt > 0)
            {
                cachedDebtAmount = debt;
                debtAmountLabel.Value = StringUtil.IntToString(debt);
                debtVisibleEventToFire.Event_SetBoolTrue();
            }

            return;
        }

        cachedDebtAmount = debt;

        if (debt < before)
        {
            powerLossFromDebtAmountLabel.Value = StringUtil.IntToString(debt - before);
            subtractDebtEventToFire.Event_SetTrigger();
        }
        else
        {
            addDebtEventToFire.Event_SetTrigger();
        }
    }
}
