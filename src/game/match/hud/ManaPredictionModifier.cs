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

    /// <summary>The question that the player answers by paying.</summary>
    private ISelectionRoot? asked;

    private Selection? selection;

    /// <summary>What was just played is paid for only once it has been seen. Until then its cost stays.</summary>
    private bool isUnderWay =>
        (selection.Exists() && selection.CurrentOffer is null) || (Finder.TryFind(out MatchCommandQueue? shown) && shown.Active);

    protected override void OnStarted()
    {
        if (Finder.TryFind(out selection))
        {
            selection.SelectionEnded += forget;
        }
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.SelectionEnded -= forget;
        }
    }

    protected override void OnFrame()
    {
        var (cost, power) = (findCost(), label.Model?.Current);

        if (cost > 0 || power != pending.Power || !isUnderWay)
        {
            pending = (cost, power);
            asked = cost > 0 ? selection!.CurrentOffer : null;
        }

        label.Modifier = -pending.Cost;
    }

    /// <summary>Whoever runs out of time pays nothing.</summary>
    private void forget(ISelectionRoot ended)
    {
        if (ended == asked && !ended.IsAnswered)
        {
            pending.Cost = 0;
        }
    }

    private int findCost()
    {
        if (!selection.Exists() || selection.CurrentOffer is null)
        {
            return 0;
        }

        if (selection.CurrentChoice is ICostedSelection costed)
        {
            return costed.CurrentCost;
        }

        return Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is { } card && EntityUtil.IsHand(card.Parent)
            ? card.TryGetOne<CardCostData>()?.Cost ?? 0
            : 0;
    }
}
