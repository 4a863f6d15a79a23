using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.input.modules;
using vrk.engine.ui;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>
/// Shows the cards from which the player picks, as large as their number and the window allow, the rarest first. The views stay, and get other
/// cards. When one is taken the others leave to the left, and the next ones come from the right.
/// </summary>
public sealed class DraftCardArea : VersionedSubscriber<DraftData>
{
    /// <summary>A reprint lies so many places from the end of a pack.</summary>
    private const int reprintSlotOffset = 4;

    private const double moveTime = 0.25;

    /// <summary>How many views get their card in a frame: a large card takes its time.</summary>
    private const int viewsPerFrame = 2;

    private const float largestScale = 0.9f;

    /// <summary>Of another size, which players hardly notice.</summary>
    private const float sameScale = 0.9f;

    /// <summary>What a card takes, with the space around it.</summary>
    private static readonly Vector2 cellSize = new(530, 735);

    /// <summary>Shows one card.</summary>
    [Authored]
    private SubscriptionProvider template = null!;

    private readonly List<SubscriptionProvider> views = [];
    private Vector2 arrangedFor;
    private StepTask? showing;

    /// <summary>Whether the player is at something else by keys. They can put their deck in order while others choose.</summary>
    private bool areKeysElsewhere;

    /// <summary>Whether there have been cards since the player came.</summary>
    private bool hasOffered;

    /// <summary>Whether cards leave or come.</summary>
    public bool IsMoving => showing is { IsEnded: false };

    /// <summary>What players do with their deck in the meantime leaves the offer as it is.</summary>
    protected override ulong version => Model!.Loaded ? Model.GetAreaVersion(Sources.Collection) : 0;

    /// <summary>The rarest first. Two common reprints don't lie side by side, and take no place that an uncommon card has.</summary>
    public static List<ArchetypeComponent> Order(IEnumerable<ArchetypeComponent> cards)
    {
        List<ArchetypeComponent> sorted = [.. cards.OrderBy(static card => card, Comparer<ArchetypeComponent>.Create(SortUtil.SortByRarityAndReprint))];
        ArchetypeComponent[] reprints = [.. sorted.Where(static card => ArchetypeUtil.GetCardType(card) is { IsReprint: true, Rarity: Rarities.Common })];

        var first = sorted.Count - reprintSlotOffset;
        first -= first >= 0 && ArchetypeUtil.GetCardType(sorted[first])?.Rarity == Rarities.Uncommon ? reprintSlotOffset : 0;

        for (var i = 0; i < 2 && reprints.Length > 1; i++)
        {
            var (slot, from) = (Math.Max(0, first - (reprintSlotOffset * i)), sorted.IndexOf(reprints[i]));
            (sorted[slot], sorted[from]) = (sorted[from], sorted[slot]);
        }

        sorted.Reverse();
        return sorted;
    }

    protected override void update()
    {
        base.update();

        // The window has another size.
        if (((RectTransform)Transform).Size != arrangedFor && showing is { IsEnded: true })
        {
            arrange(views.Count(static view => view.Object.ActiveSelf));
        }
    }

    protected override void dirtyUpdate()
    {
        if (showing is { IsEnded: true })
        {
            var selected = EventSystem.Current!.Selected;
            areKeysElsewhere = selected.Exists() && !selected.Transform.IsWithin(Transform);
        }

        showing?.Stop();
        showing = StartTask(Model!.Loaded ? show() : leave());
    }

    /// <summary>What was taken is on its way into the deck. The rest goes on to others.</summary>
    private IEnumerator leave()
    {
        foreach (var view in views)
        {
            if (Model!.Taken is { } taken && view.Data?.TryGetOne<ArchetypeStack>()?.HasArchetype(taken) == true)
            {
                view.Transform.LocalScale = Vector3.Zero;
            }
        }

        var place = (RectTransform)Transform;
        yield return slide(place, -place.Size.X);
    }

    private IEnumerator show()
    {
        var stacks = Model!.GetStack(Sources.Collection);

        // Stacks have no order of their own, and whoever comes back has to find the cards where they were.
        var offered = Model.GetItems(Sources.Collection).Select(stacks.CardsByArchID.GetValueOrDefault).OfType<ArchetypeComponent>();
        DataComposition[] cards = [.. Order(offered).Select(card => stacks.FindStack(card)?.Composition).OfType<DataComposition>().Distinct()];
        var place = (RectTransform)Transform;

        if (views.Exists(static view => view.Object.ActiveSelf) && place.AnchoredPosition.X > -place.Size.X)
        {
            yield return slide(place, -place.Size.X);
        }

        place.AnchoredPosition = place.AnchoredPosition with { X = place.Size.X };
        arrange(cards.Length);
        views.ForEach(static view => view.Object.SetActive(false));

        for (var i = 0; i < cards.Length; i++)
        {
            views[i].Data = cards[i];
            views[i].Object.SetActive(true);

            if (i % viewsPerFrame == viewsPerFrame - 1)
            {
                yield return null;
            }
        }

        yield return slide(place, 0);

        if (cards.Length > 0 && !hasOffered)
        {
            // Whoever presses on as they enter would take a card that they haven't read.
            hasOffered = true;
            EventSystem.Current.NoteArrival();
        }

        // While there were no cards, keys could only be elsewhere. Whoever has gone there stays: the next key would take a card that they haven't read.
        if (cards.Length > 0 && !areKeysElsewhere)
        {
            EventSystem.Current.SelectIfAllowed(views[0].GetComponentOrThrow<Button>());
        }
    }

    private static IEnumerator slide(RectTransform place, float to)
    {
        var (from, rest) = (place.AnchoredPosition.X, place.AnchoredPosition.Y);
        var time = moveTime * Math.Abs(to - from) / place.Size.X;

        for (var start = Time.Unscaled; Time.Unscaled - start < time;)
        {
            var part = (float)((Time.Unscaled - start) / time);
            place.AnchoredPosition = new Vector2(float.Lerp(from, to, part * (2 - part)), rest);
            yield return null;
        }

        place.AnchoredPosition = new Vector2(to, rest);
    }

    private void arrange(int count)
    {
        arrangedFor = ((RectTransform)Transform).Size;
        var (columns, scale) = fit(count);
        var (rows, pitch) = ((count + columns - 1) / columns, cellSize * scale);

        while (views.Count < count)
        {
            views.Add(InstantiateUtil.Instantiate(template, Transform, zeroTransform: true));
        }

        for (var i = 0; i < count; i++)
        {
            var card = (RectTransform)views[i].Transform;
            card.AnchorMin = card.AnchorMax = card.Pivot = new Vector2(0.5f, 0.5f);
            card.LocalScale = new Vector3(scale);

            // Cards in the last row stand in the middle.
            var (row, inRow) = (i / columns, Math.Min(columns, count - (i / columns * columns)));
            card.AnchoredPosition = new Vector2((i % columns) - ((inRow - 1) / 2f), ((rows - 1) / 2f) - row) * pitch;
        }
    }

    /// <summary>
    /// How many cards stand beside each other so that they are as large as they can be. All stand in one row if that makes next to no difference:
    /// it is easier to read, and leaves room for whoever explains it.
    /// </summary>
    private (int Columns, float Scale) fit(int count)
    {
        var best = (Columns: 1, Scale: 0f);

        for (var columns = 1; columns <= count; columns++)
        {
            var rows = (count + columns - 1) / columns;
            var scale = Math.Min(largestScale, Math.Min(arrangedFor.X / columns / cellSize.X, arrangedFor.Y / rows / cellSize.Y));
            best = scale > best.Scale * (rows == 1 ? sameScale : 1) ? (columns, scale) : best;
        }

        return best;
    }
}
