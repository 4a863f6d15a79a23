using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.input.modules;
using vrk.engine.ui;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>
/// Shows the cards from which the player picks, as large as their number allows, the rarest first. The views stay, and get other cards. When
/// one is taken the others leave to the left, and the next ones come from the right.
/// </summary>
public sealed class DraftCardArea : VersionedSubscriber<DraftData>
{
    private const int fullPack = 12;

    /// <summary>A reprint lies so many places from the end of a pack.</summary>
    private const int reprintSlotOffset = 4;

    private const double moveTime = 0.25;

    /// <summary>How many views get their card in a frame: a large card takes its time.</summary>
    private const int viewsPerFrame = 2;

    /// <summary>For up to so many cards: how many stand beside each other, and how large they are.</summary>
    private static readonly (int Most, int Columns, float Scale)[] sizes = [(4, 0, 0.9f), (8, 4, 0.636f), (fullPack, 6, 0.46f)];

    private static readonly Vector2 cardSize = new(500, 700);

    /// <summary>Shows one card.</summary>
    [Authored]
    private SubscriptionProvider template = null!;

    private readonly List<SubscriptionProvider> views = [];
    private StepTask? showing;

    /// <summary>What players do with their deck in the meantime leaves the offer as it is.</summary>
    protected override ulong version => Model!.Loaded ? Model.GetAreaVersion(Sources.Collection) : 0;

    /// <summary>The rarest first. Two common reprints don't lie side by side.</summary>
    public static List<ArchetypeComponent> Order(IEnumerable<ArchetypeComponent> cards)
    {
        List<ArchetypeComponent> sorted = [.. cards.OrderBy(static card => card, Comparer<ArchetypeComponent>.Create(SortUtil.SortByRarityAndReprint))];
        ArchetypeComponent[] reprints = [.. sorted.Where(static card => ArchetypeUtil.GetCardType(card) is { IsReprint: true, Rarity: Rarities.Common })];

        for (var i = 0; i < 2 && reprints.Length > 1; i++)
        {
            var slot = Math.Max(0, sorted.Count - reprintSlotOffset - (reprintSlotOffset * i));
            var from = sorted.IndexOf(reprints[i]);
            (sorted[slot], sorted[from]) = (sorted[from], sorted[slot]);
        }

        sorted.Reverse();
        return sorted;
    }

    protected override void dirtyUpdate()
    {
        // What was taken lies in the deck. The rest stays in sight until there is something else.
        if (Model!.Loaded)
        {
            showing?.Stop();
            showing = StartTask(show());
        }
    }

    private IEnumerator show()
    {
        var stacks = Model!.GetStack(Sources.Collection);

        // Stacks have no order of their own, and whoever comes back has to find the cards where they were.
        var offered = Model.GetItems(Sources.Collection).Select(stacks.CardsByArchID.GetValueOrDefault).OfType<ArchetypeComponent>();
        DataComposition[] cards = [.. Order(offered).Select(card => stacks.FindStack(card)?.Composition).OfType<DataComposition>().Distinct()];
        var place = (RectTransform)Transform;

        if (views.Exists(static view => view.Object.ActiveSelf))
        {
            yield return slide(place, 0, -place.Size.X);
        }

        arrange(cards.Length);

        for (var i = 0; i < cards.Length; i++)
        {
            views[i].Data = cards[i];
            views[i].Object.SetActive(true);

            if (i % viewsPerFrame == viewsPerFrame - 1)
            {
                yield return null;
            }
        }

        yield return slide(place, place.Size.X, 0);

        // While there were no cards, keys could only be elsewhere.
        if (cards.Length > 0)
        {
            EventSystem.Current.SelectIfAllowed(views[0].GetComponentOrThrow<Button>());
        }
    }

    private static IEnumerator slide(RectTransform place, float from, float to)
    {
        var rest = place.AnchoredPosition.Y;

        for (var start = Time.Unscaled; Time.Unscaled - start < moveTime;)
        {
            var part = (float)((Time.Unscaled - start) / moveTime);
            place.AnchoredPosition = new Vector2(float.Lerp(from, to, part * (2 - part)), rest);
            yield return null;
        }

        place.AnchoredPosition = new Vector2(to, rest);
    }

    private void arrange(int count)
    {
        var (_, columns, scale) = Array.Find(sizes, size => count <= size.Most) is { Scale: > 0 } fitting ? fitting : sizes[^1];
        columns = columns == 0 ? Math.Max(3, count) : columns;
        var room = ((RectTransform)Transform).Size;
        scale = Math.Min(scale, room.X / columns / cardSize.X * 0.95f);
        var rows = (count + columns - 1) / columns;
        var pitch = new Vector2(room.X / columns, Math.Min(room.Y / Math.Max(1, rows), cardSize.Y * scale * 1.12f));
        var top = (room.Y - (pitch.Y * rows)) / 2;

        while (views.Count < count)
        {
            views.Add(InstantiateUtil.Instantiate(template, Transform, zeroTransform: true));
        }

        for (var i = 0; i < views.Count; i++)
        {
            var card = (RectTransform)views[i].Transform;
            card.AnchorMin = card.AnchorMax = new Vector2(0, 1);
            card.Pivot = new Vector2(0.5f, 0.5f);
            card.LocalScale = new Vector3(scale);

            // Cards in the last row stand in the middle.
            var inRow = Math.Min(columns, count - (i / columns * columns));
            card.AnchoredPosition = new Vector2(((i % columns) + 0.5f + ((columns - inRow) / 2f)) * pitch.X, -top - (((i / columns) + 0.5f) * pitch.Y));
            views[i].Object.SetActive(false);
        }
    }
}
