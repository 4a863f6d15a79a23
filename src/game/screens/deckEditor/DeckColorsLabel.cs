using System.Globalization;
using vantrel.cards;
using vantrel.deckEditor.statistics;
using vantrel.decks.edit.lists;
using vantrel.ui.values;

namespace vantrel.deckEditor;

/// <summary>Shows a sign for each colour of the deck.</summary>
public sealed class DeckColorsLabel : TextRenderer<DeckAndSideboardCards>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!.GetAllColors().Order()).Replace('\n', ' '));
}

/// <summary>Shows how many cards of the deck have each colour. Power doesn't count.</summary>
public sealed class DeckColorCounts : TextRenderer<DeckAndSideboardCards>
{
    protected override void dirtyUpdate() => setText(string.Join("   ", SetDeckColorPieDisplay.Count(Model!)
        .Where(static one => one is { Color: not Colors.Colorless, Count: > 0 })
        .Select(static one => string.Create(CultureInfo.CurrentCulture, $"{CardLook.Pips([one.Color])} {one.Count}"))));
}
