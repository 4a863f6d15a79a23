using vantrel.cards.data;
using vantrel.match.selection.drag;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.services;

namespace vantrel.match.hud;

/// <summary>Has a label of power show what will be left after what the player is about to pay: for what they choose, or the card in their hand.</summary>
public sealed class ManaPredictionModifier : Component
{
    [Authored]
    private ManaLabel label = null!;

    protected override void OnFrame() => label.Modifier = -findCost();

    private static int findCost()
    {
        if (Finder.TryFind(out Selection? selection) && selection.CurrentChoice is ICostedSelection costed)
        {
            return costed.CurrentCost;
        }

        return Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is { } card && EntityUtil.AreaOf(card.Parent) == EntityUtil.HAND
            ? card.TryGetOne<CardCostData>()?.Cost ?? 0
            : 0;
    }
}
