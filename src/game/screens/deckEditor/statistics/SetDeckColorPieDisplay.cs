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
        var counts = Count(Model!);
        var (total, sum) = ((float)Math.Max(1, counts.Sum(static one => one.Count)), 0f);

        for (var i = 0; i < slices.Length; i++)
        {
            var (color, count) = counts[i];
            sum += count;
            slices[i].Fill = sum / total;
            labels[i].Object.SetActive(count > 0);
            labels[i].Value = string.Create(CultureInfo.CurrentCulture, $"{CardLook.Pips([color])}  {L.LT($"enum.vantrel.enums.Colors.{color}")} ({count})");
        }
    }

    /// <summary>How many cards of the deck have each colour, and last how many have none.</summary>
    public static (Colors Color, int Count)[] Count(DeckAndSideboardCards cards)
    {
        var counts = new int[colors.Length];

        foreach (var stack in cards.GetSourceItems(ArchetypeSourceData.Sources.Deck))
        {
            if (CardTypeData.Get(stack.RenderComposition) is { IsMana: true })
            {
                continue;
            }

            IReadOnlyCollection<Colors> own = stack.RenderComposition.GetOne<CardColorsData>().ColorList;

            foreach (var color in own.Count > 0 ? own : [Colors.Colorless])
            {
                counts[Array.IndexOf(colors, color)] += stack.Count;
            }
        }

        return [.. colors.Zip(counts)];
    }
}
