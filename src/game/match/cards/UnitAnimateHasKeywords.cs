/*
 * Sets the HasKeywords flag as soon as the authored renderer would display one of the card's
 * keywords; without keywords, or with none that it displays, the flag is false.
 */
using vantrel.cards.data;

namespace vantrel.match.cards;

/// <summary>Shows that a unit has a keyword with an icon.</summary>
public sealed class UnitAnimateHasKeywords() : AnimateUnitFlag<CardTextLookup>("HasKeywords")
{
    [Authored]
    private KeywordItemsRenderer keywordRenderer = null!;

    protected override bool applies(CardTextLookup model)
    {
        for (var i = 0; i < model.Keywords.Count; i++)
        {
            if (keywordRenderer.DisplayKeyword(model.Keywords[i]))
            {
                return true;
            }
        }

        return false;
    }
}
