using vantrel.cards.data;

namespace vantrel.cards.panels;

/// <summary>Tells when a unit comes back that has gone where nobody can reach it.</summary>
public sealed class ShiftCounterHangerProvider : HangerProvider
{
    /// <summary>The last turns need no words.</summary>
    [Authored]
    private int minimumShiftCount;

    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (mozTarget.TryGetOne(out ShiftData? shift) && shift.IsShifted && shift.ShiftCount >= minimumShiftCount)
        {
            explain(hangers, L.LT("hanger.shift.counter", shift.ShiftCount), HangerEntry.Information);
        }
    }
}
