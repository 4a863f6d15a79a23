using vantrel.collection;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>
/// Shows the cards of which a deck is built, a page at a time. A page has as many as the area has room for, and keeps its views: they
/// only get other cards.
/// </summary>
public sealed class AvailableCardArea : VersionedSubscriber<CollectionCards>
{
    /// <summary>Shows one card, with a <see cref="CardControl"/>.</summary>
    [Authored]
    private SubscriptionProvider template = null!;

    /// <summary>The least room for one card, in units.</summary>
    [Authored]
    private Vector2 step;

    /// <summary>Leads from page to page, if there are several.</summary>
    [Authored]
    private SceneObject pager = null!;

    [Authored]
    private Button back = null!;

    [Authored]
    private Button next = null!;

    [Authored]
    private Text pageText = null!;

    [Authored]
    private Text countText = null!;

    /// <summary>Shows when no card passes the filters.</summary>
    [Authored]
    private SceneObject nothing = null!;

    private readonly List<SubscriptionProvider> views = [];
    private CardIndex? index;
    private bool hasBegun;
    private Vector2 arrangedFor;

    /// <summary>How many cards a page has.</summary>
    public int IndexChangeAmount { get; private set; }

    /// <summary>Which card stands first on the page.</summary>
    public int StartingIndex
    {
        get => Model?.First ?? 0;
        set
        {
            Model?.First = Math.Clamp(value, 0, Math.Max(0, count - 1));
            show();
        }
    }

    private int count => Model?.Items.Count ?? 0;

    /// <summary>Whether more cards are on their way.</summary>
    private bool isIncomplete => index.Exists() && !index.IsReady;

    public void IncrementListOnClick() => leaf(1);

    public void DecrementListOnClick() => leaf(-1);

    /// <summary>Shows the page with a card.</summary>
    /// <returns>Whether there is one: filters may keep the card away.</returns>
    public bool PageToSpecificCard(ArchetypeID card)
    {
        var index = Model!.IndexOf(card);
        StartingIndex = index < 0 ? StartingIndex : index / IndexChangeAmount * IndexChangeAmount;
        return index >= 0;
    }

    /// <summary>The player goes on by keys from the first card.</summary>
    public void GoToFirst()
    {
        if (views is [var first, ..] && first.Object.ActiveSelf)
        {
            first.GetComponentOrThrow<Button>().Select();
            EventSystem.Current.GoOnByKeys();
        }
    }

    protected override void start() => index = Finder.TryFind<CardIndex>();

    protected override void update()
    {
        var room = ((RectTransform)Transform).Size;
        var (across, down) = (Math.Max(1, (int)(room.X / step.X)), Math.Max(1, (int)(room.Y / step.Y)));

        if (Model is not null && room != arrangedFor)
        {
            arrangedFor = room;
            IndexChangeAmount = across * down;
            arrange(across, room / new Vector2(across, down));
            show();
        }

        base.update();

        // Some may still be found.
        nothing.SetActive(count == 0 && !isIncomplete);

        foreach (var (key, _) in Engine.Current.Input.Keyboard.Strokes)
        {
            if (key is Key.PageUp or Key.PageDown && isHere())
            {
                leaf(key == Key.PageUp ? -1 : 1);
            }
        }
    }

    /// <summary>Comes after all that looks for a place among new cards.</summary>
    protected override void OnLateFrame()
    {
        if (Model?.Left is { } place && !isIncomplete)
        {
            Model.Left = null;
            StartingIndex = place;
        }
    }

    /// <summary>Where players find themselves among other cards than before is the business of <see cref="AvailableFilterRefresh"/>.</summary>
    protected override void dirtyUpdate() => StartingIndex = Math.Min(StartingIndex, count - IndexChangeAmount);

    /// <summary>Whether the player is busy neither with the deck nor with something in front.</summary>
    private bool isHere() => EventSystem.Current is var events && events.Exists() && events.Reaches(next)
        && (!(events.Selected is var selected && selected.Exists()) || !selected.GetComponentInParents<ScrollArea>().Exists());

    private void leaf(int pages)
    {
        if (StartingIndex + (pages * IndexChangeAmount) is var start && start < count && (start >= 0 || StartingIndex > 0))
        {
            Model!.Left = null;
            StartingIndex = start;
        }
    }

    /// <param name="columns">How many cards stand beside each other.</param>
    /// <param name="pitch">From one to the next. They share what room there is.</param>
    private void arrange(int columns, Vector2 pitch)
    {
        while (views.Count < IndexChangeAmount)
        {
            views.Add(InstantiateUtil.Instantiate(template, Transform, zeroTransform: true));
        }

        for (var i = 0; i < views.Count; i++)
        {
            var place = (RectTransform)views[i].Transform;
            place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 1);
            place.AnchoredPosition = new Vector2(i % columns * pitch.X, i / columns * -pitch.Y);
        }
    }

    private void show()
    {
        if (IndexChangeAmount == 0)
        {
            return;
        }

        var last = -1;

        for (var i = 0; i < views.Count; i++)
        {
            var isShown = i < IndexChangeAmount && StartingIndex + i < count;

            if (isShown)
            {
                views[i].Data = Model!.Items[StartingIndex + i].Composition;
                last = i;
            }
            else if (last >= 0 && views[i].GetComponentOrThrow<Button>().IsSelected)
            {
                views[last].GetComponentOrThrow<Button>().Select();
            }

            views[i].Object.SetActive(isShown);
        }

        // Keys begin at the cards.
        if (!hasBegun && last >= 0)
        {
            hasBegun = true;
            views[0].GetComponentOrThrow<Button>().Select();
        }

        back.Interactable = StartingIndex > 0;
        next.Interactable = StartingIndex + IndexChangeAmount < count;
        pager.SetActive(back.Interactable || next.Interactable);

        // Whoever keeps their place among other cards may stand between two pages.
        var before = (StartingIndex + IndexChangeAmount - 1) / IndexChangeAmount;
        pageText.Value = L.LT(
            "deckbuilder.page", before + 1, before + Math.Max(1, (count - StartingIndex + IndexChangeAmount - 1) / IndexChangeAmount));
        countText.Value = L.LT("collection.count", count);
    }
}
