using System.Collections;
using vantrel.animation;
using vantrel.data;
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.pooling;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.ui.lists;

/// <summary>Shows a long list a page at a time, with the <see cref="ProviderInstantiator"/> on its object.</summary>
public sealed class PageableListArea : VersionedViewOfDataCompositions, IPaginatedDisplay
{
    /// <summary>Plays while the player goes back; the page turns when it no longer blocks.</summary>
    [Authored]
    private TriggeredBlockingAnimation? pageLeftAnimation;

    /// <summary>The same for the way on.</summary>
    [Authored]
    private TriggeredBlockingAnimation? pageRightAnimation;

    [Authored]
    private int itemsPerPage = 8;

    /// <summary>Whether the first page comes after the last one.</summary>
    [Authored]
    private bool isCircular;

    /// <summary>Tells in which row of the page an item stands. Without one the page is a single row.</summary>
    [Authored]
    private GridLayout? optionalGridLayout;

    /// <summary>The page that is shown.</summary>
    private readonly VersionedList<DataComposition> itemList = [];

    private readonly StepableIndex index = new();

    /// <summary>The item of the page that the player comes to when it has turned.</summary>
    private int indexToSelect;

    private StepTask? turning;

    /// <summary>Moves with each page, and with each change of the list.</summary>
    public ulong Version { get; private set; } = 1;

    /// <summary>The page in sight, from 0.</summary>
    public int Page => first.Index / itemsPerPage;

    public int PageCount => (count + itemsPerPage - 1) / itemsPerPage;

    public bool CanDecrementDisplay => PageCount > 1 && first.HasPrevious;

    public bool CanIncrementDisplay => PageCount > 1 && first.HasNext;

    private int count => Model?.Count ?? 0;

    /// <summary>The place of the page's first item in the whole list, as that is now.</summary>
    private StepableIndex first
    {
        get
        {
            (index.Circular, index.StepSize, index.TotalItems) = (isCircular, itemsPerPage, count);
            return index;
        }
    }

    private bool isTurning => turning is { IsEnded: false };

    public void Event_IncrementDisplay() => Event_IncrementDisplay(0);

    /// <param name="row">In which the player goes on.</param>
    public void Event_IncrementDisplay(int row)
    {
        if (!isTurning && CanIncrementDisplay)
        {
            turning = StartTask(turn(1, row));
        }
    }

    public void Event_DecrementDisplay() => Event_DecrementDisplay(0);

    /// <inheritdoc cref="Event_IncrementDisplay(int)"/>
    public void Event_DecrementDisplay(int row)
    {
        if (!isTurning && CanDecrementDisplay)
        {
            turning = StartTask(turn(-1, row));
        }
    }

    /// <summary>Shows the page on which an item stands.</summary>
    /// <param name="index">The item's place in the whole list.</param>
    public void Event_PageToIndex(int index)
    {
        if (index >= 0 && index < count)
        {
            show(index);
        }
        else
        {
            Log.Warning($"Tried to page to index {index}, which is not possible!", this);
        }
    }

    /// <summary>Has the player go on with the item to which turning the page has brought them.</summary>
    public void Event_SelectPageItemRequired()
    {
        if (indexToSelect < itemList.Count && itemList[indexToSelect].TryGetOne<SelectableData>(out var item))
        {
            item.AutoSelect = true;
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        this.GetComponentOrThrow<ProviderInstantiator>().Model = itemList;
    }

    protected override void modelChanged() => show(0);

    protected override void dirtyUpdate() => show(first.Index, indexToSelect);

    private IEnumerator turn(int direction, int row)
    {
        var animation = direction > 0 ? pageRightAnimation : pageLeftAnimation;
        yield return animation.Exists() ? animation.TriggerAndBlock() : null;

        if (direction > 0)
        {
            first.StepNext();
        }
        else
        {
            first.StepPrevious();
        }

        show(first.Index);
        indexToSelect = findItemToSelect(direction, row);
    }

    /// <summary>Shows the page with an item, or the last one if the list ends before it.</summary>
    private void show(int item, int selected = 0)
    {
        first.StepToIndex(item);
        indexToSelect = selected;
        using var page = PooledList<DataComposition>.Get();

        for (int i = first.Index, end = Math.Min(i + itemsPerPage, count); i < end; i++)
        {
            page.Add(Model![i]);
        }

        itemList.Set((IList<DataComposition>)page);
        Version++;
    }

    /// <summary>The first item of the row when the player goes on, and the last one when they go back.</summary>
    private int findItemToSelect(int direction, int row)
    {
        var shown = itemList.Count;
        var columns = optionalGridLayout.Exists() ? optionalGridLayout.RowLength : Math.Max(1, shown);
        row = Math.Min(row, Math.Max(0, shown - 1) / columns);
        return Math.Clamp(direction > 0 ? row * columns : (columns * (row + 1)) - 1, 0, Math.Max(0, shown - 1));
    }
}
