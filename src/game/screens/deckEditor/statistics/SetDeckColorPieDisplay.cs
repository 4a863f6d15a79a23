using System.Globalization;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor.statistics;

/// <summary>Shows how much of the deck has each colour. Cards of two colours count for both; power doesn't count.</summary>
public sealed class SetDeckColorPieDisplay : VersionedSubscriber<DeckAndSideboardCards>
{
    private static readonly Colors[] colors = [Colors.Fire, Colors.Time, Colors.Justice, Colors.Primal, Colors.Shadow, Colors.Colorless];

    /// <summary>In the order of the colours, the last for cards without any. Later ones lie below, and reach further.</summary>
    [Authored]
    private Panel[] slices = [];

    /// <summary>Names a colour with its number. Those that the deck lacks aren't there.</summary>
    [Authored]
    private Text[] labels = [];

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var counts = Count(Model!.GetSourceItems(ArchetypeSourceData.Sources.Deck).Select(static stack => (stack.RenderComposition, stack.Count)));
        var (total, sum) = ((float)Math.Max(1, counts.Sum()), 0f);

        for (var i = 0; i < slices.Length; i++)
        {
            sum += counts[i];
            slices[i].Fill = sum / total;
            labels[i].Object.SetActive(counts[i] > 0);
            labels[i].Value = string.Create(CultureInfo.CurrentCulture, $"{CardLook.Pips([colors[i]])}  {L.LT($"enum.vantrel.enums.Colors.{colors[i]}")} ({counts[i]})");
        }
    }

    /// <returns>How many cards have each colour, and last how many have none.</returns>
    public static int[] Count(IEnumerable<(DataComposition Card, int Copies)> cards)
    {
        var counts = new int[colors.Length];

        foreach (var (card, copies) in cards)
        {
            if (CardTypeData.Get(card) is { IsMana: true })
            {
                continue;
            }

            IReadOnlyCollection<Colors> own = card.GetOne<CardColorsData>().ColorList;

            foreach (var color in own.Count > 0 ? own : [Colors.Colorless])
            {
                counts[Array.IndexOf(colors, color)] += copies;
            }
        }

        return counts;
    }
}
