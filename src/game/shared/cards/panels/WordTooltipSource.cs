using vrk.core.ui.tooltips;

namespace vantrel.cards.panels;

/// <summary>Explains a word of the cards in the tooltip of its object, as it is explained beside them.</summary>
public sealed class WordTooltipSource : TooltipSource
{
    /// <summary>As the server names it.</summary>
    [Authored]
    private string word = "";

    protected override object getData() => HangerProvider.KeyOf(word);
}
