using vrk.engine.drawing;

namespace vantrel.cards.panels;

/// <summary>Shows the mark of a card that has one.</summary>
public sealed class HangerMarkRenderer : Subscriber<HangerMarkData>
{
    [Authored]
    private Icon mark = null!;

    protected override void modelChanged()
    {
        mark.SetActive(Model is not null);
        mark.Symbol = Model?.Sign ?? "";
    }
}
