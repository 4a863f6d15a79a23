using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.ui.tooltips;

namespace vantrel.match.hud;

/// <summary>Explains what another first hand means. From the second time on that has fewer cards, and a text of its own.</summary>
public sealed class MulliganTooltipControl : StringTooltipSource
{
    /// <summary>The key of that text, which gets the number of cards.</summary>
    [Authored]
    private string secondMulligan = "tooltips.playmat.kiwi";

    private Selection selection = null!;

    protected override void awake()
    {
        selection = Finder.FindOrThrow<Selection>();
        selection.SelectionBegan += refresh;
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.SelectionBegan -= refresh;
        }
    }

    protected override object? getData() =>
        selection.CurrentChoice is IMulliganChoice { MulliganRound: > 1 } choice ? L.LT(secondMulligan, [choice.CardsDrawn]) : base.getData();

    private void refresh(ISelectionRoot root) => markDirty();
}
