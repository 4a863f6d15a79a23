/*
 * Counts the deck's power cards anew whenever the deck's lists change, and writes the total and a
 * row of colours with their counts into two texts.
 */
using System.Globalization;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.edit.lists;
using vantrel.decks.edit.power;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor;

/// <summary>Says how many power cards the deck has, and how many of them give each colour. One that cards ask for in vain stands out.</summary>
public sealed class SetManaCountLabel : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private Text count = null!;

    [Authored]
    private Text colors = null!;

    protected override void dirtyUpdate()
    {
        count.Value = Model!.SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources.Deck, includeAdvanced: true).ToString(CultureInfo.CurrentCulture);
        var stacks = Model.GetSourceItems(ArchetypeSourceData.Sources.Deck);
        // Starts the colours of the other cards at zero, so that one without power still shows up.
        // ColorsOf must give each colour once, or ToDictionary throws.
        var totals = new SortedDictionary<Colors, int>(DeckCounter.ColorsOf(DeckCounter.NonMana(stacks)).ToDictionary(static color => color, static _ => 0));

        foreach (var stack in stacks)
        {
            if (CardTypeData.Get(stack.RenderComposition) is { IsMana: true })
            {
                foreach (var color in stack.RenderComposition.GetOne<CardColorsData>().ColorList)
                {
                    // Adds colours that no other card asks for, too. Two copies that give Fire and
                    // Time add 2 to both, so the colours can sum to more than the total.
                    totals[color] = totals.GetValueOrDefault(color) + stack.Count;
                }
            }
        }

        colors.Value = string.Join("   ", totals.Select(static color => $"{CardLook.Pips([color.Key])} {describe(color.Value)}"));
    }

    private static string describe(int count) => count == 0 ? "<color=#FF8A7A>0</color>" : count.ToString(CultureInfo.CurrentCulture);
}
