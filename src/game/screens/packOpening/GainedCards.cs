/*
 * Shows how full a card set is and lets the bar grow after a pack was opened. Show works out the
 * share owned before and now, and OnFrame then moves one panel from the first to the second while
 * the other stays. The collection must hold the found cards before Show is called, since the
 * earlier share comes from subtracting them.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.packOpening;

/// <summary>Tells how much of the set the player has now: what is new grows onto the bar.</summary>
public sealed class GainedCards : Component
{
    private const float growTime = 0.6f;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text words = null!;

    /// <summary>What the player had before.</summary>
    [Authored]
    private Panel before = null!;

    /// <summary>The same and what is new, below it.</summary>
    [Authored]
    private Panel now = null!;

    [Authored]
    private SceneObject shards = null!;

    [Authored]
    private Text shardCount = null!;

    private float from;
    private float to;
    /// <summary>
    /// At 1 nothing moves, so OnFrame rests until Show sets it to 0.
    /// </summary>
    private float grown = 1;

    public void Show(int setNumber, IReadOnlyList<DataComposition> items, int shardsFound)
    {
        this.SetActive(Finder.FindOrThrow<SetFiltersProvider>().GetSetFromSetNumber(setNumber, out var set));

        if (set is null)
        {
            return;
        }

        var (owned, all) = SetCards.CountOwned(setNumber);
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        // Counts, by base card, the found copies that still fitted into a playset. If a playset
        // were 4, holding 5 after finding 2 would give 4 - 5 + 2 = 1; holding 2 would give 4, cut
        // to the 2 found, and holding 9 would give -3, raised to 0.
        var news = items.Where(item => item.GetOne<CardTypeData>().SetNumber == setNumber)
            .Select(static item => item.GetOne<ArchetypeComponent>().ArchetypeID).CountBy(card => families.GetBaseArchetypeID(card) ?? card)
            .Sum(static found => Math.Clamp(SetCards.Playset - SetCards.CopiesOf(found.Key) + found.Value, 0, found.Value));
        title.Value = L.LT(set.Name);
        words.Value = L.LT(news > 0 ? "packopening.owned.new" : "packopening.owned", owned, all, news);
        (from, to, grown) = (part(owned - news), part(owned), 0);
        before.Fill = now.Fill = from;
        shards.SetActive(shardsFound > 0);
        shardCount.Value = string.Create(CultureInfo.CurrentCulture, $"+ {shardsFound:N0}");

        // A set without cards gives an empty bar, since 0 / 0 as floats would be NaN.
        float part(int count) => all == 0 ? 0 : (float)count / all;
    }

    protected override void OnFrame()
    {
        if (grown < 1)
        {
            grown = Math.Min(1, grown + (Time.Delta / growTime));
            now.Fill = from + ((to - from) * Easing.OutCubic(grown));
        }
    }
}
