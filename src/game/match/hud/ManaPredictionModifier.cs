using vantrel.cards.data;
using vantrel.match.flow;
using vantrel.match.selection.drag;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.hud;

/// <summary>Has a label of power show what will be left after what the player is about to pay: for what they choose, or the card in their hand.</summary>
public sealed class ManaPredictionModifier : Component
{
    [Authored]
    private ManaLabel label = null!;

    /// <summary>What is about to be paid, and the power that was there then.</summary>
    private (int Cost, int? Power) pending;

    /// <summary>What was just played is paid for only once it has been seen. Until then its cost stays.</summary>
    private static bool isUnderWay =>
        (Finder.TryFind(out Selection? selection) && selection.CurrentOffer is null) || (Finder.TryFind(out MatchCommandQueue? shown) && shown.Active);

    protected override void OnFrame()
    {
        var (cost, power) = (findCost(), label.Model?.Current);

        if (cost > 0 || power != pending.Power || !isUnderWay)
        {
            pending = (cost, power);
        }

        label.Modifier = -pending.Cost;
    }

    private static int findCost()
    {
        if (Finder.TryFind(out Selection? selection) && selection.CurrentChoice is ICostedSelection costed)
        {
            return costed.CurrentCost;
        }

        return Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is { } card && EntityUtil.IsHand(card.Parent)
            ? card.TryGetOne<CardCostData>()?.Cost ?? 0
            : 0;
    }
}
