using System.Collections;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vrk.core.binding.lists;

/// <summary>
/// Shows a list in a scroll area with a few rows at a time. Empty room before and after them stands for the others, so
/// that the contents are as long as the whole list. It belongs on the object of the scroll area. Only rows that have to lie in a layout
/// group need it: others have a <see cref="ui.lists.ScrollGrid"/>.
/// </summary>
public sealed class PaddedSublistView : VersionedViewOfDataCompositions, IIncrementableCollection
{
    /// <summary>Makes the rows, as children of the layout group.</summary>
    [Authored]
    private ProviderInstantiator providerInstantiator = null!;

    /// <summary>The length of a row with its gap, along the list.</summary>
    [Authored]
    private int rowHeight = 35;

    [Authored]
    private LinearLayout layoutGroup = null!;

    [Authored]
    private int additionalFrontPadding;

    [Authored]
    private int additionalBackPadding;

    /// <summary>The most rows shown at once.</summary>
    [Authored]
    private int activeRows = 15;

    /// <summary>The area's own. It tells how far the list is scrolled, and in which direction it runs.</summary>
    [Authored]
    private ScrollBar scrollbar = null!;

    private readonly VersionedList<DataComposition> shownList = [];
    private RectTransform contentRect = null!;
    private StepTask? paddingTask;
    private int selectedIndex;
    private float shownPosition;

    /// <summary>The index of the first row shown.</summary>
    private int range;

    private int maxCount => Model?.Count ?? 0;

    private int hiddenRows => Math.Max(0, maxCount - activeRows);

    private bool isVertical => scrollbar.Direction is BarDirection.BottomToTop or BarDirection.TopToBottom;

    /// <summary>Moves the rows shown to where the list is scrolled.</summary>
    public void UpdateRange()
    {
        shownPosition = scrollbar.Value;

        if (maxCount > 0)
        {
            var passed = (int)(scrollbar.Value * hiddenRows) + (scrollbar.Value > 0.5f ? 1 : 0);

            // A vertical list is at its beginning where the bar stands at 1.
            range = isVertical ? hiddenRows - passed : passed;
            dirtyUpdate();
        }
    }

    public void Event_IncrementCollection() => step(1);

    public void Event_DecrementCollection() => step(-1);

    /// <summary>Null if nothing is selected.</summary>
    public DataComposition? GetSelectedChildData() =>
        Model is { } all && selectedIndex >= 0 && selectedIndex < all.Count ? all[selectedIndex] : null;

    /// <summary>Selects an item, or nothing if the list doesn't hold it.</summary>
    public void SetSelectedIndex(DataComposition data) => selectedIndex = Model?.IndexOf(data) ?? -1;

    protected override void OnStarted()
    {
        base.OnStarted();
        contentRect = GetComponent<ScrollArea>()!.Content!;
        shownPosition = scrollbar.Value;
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // The area moves its bar without an event.
        if (scrollbar.Value != shownPosition)
        {
            UpdateRange();
        }
    }

    protected override void modelChanged()
    {
        base.modelChanged();
        providerInstantiator.Model = shownList;

        if (maxCount == 0)
        {
            shownList.Clear();
        }
    }

    protected override void dirtyUpdate()
    {
        // The list may have become shorter than what is scrolled over.
        range = Math.Clamp(range, 0, hiddenRows);
        using var window = PooledList<DataComposition>.Get();

        for (var i = range; i < Math.Min(range + activeRows, maxCount); i++)
        {
            window.Add(Model![i]);
        }

        shownList.Set((IList<DataComposition>)window);

        if (ActiveAndEnabled && paddingTask is null or { IsEnded: true })
        {
            paddingTask = StartTask(pad());
        }
    }

    private void step(int direction)
    {
        var next = Math.Clamp(selectedIndex + direction, 0, Math.Max(0, maxCount - 1));

        if (next != selectedIndex)
        {
            selectedIndex = next;
            contentRect.AnchoredPosition += new Vector2(0, direction * rowHeight);
        }
    }

    /// <summary>The rows have taken their places by the next frame.</summary>
    private IEnumerator pad()
    {
        yield return null;
        var front = additionalFrontPadding + (rowHeight * range);
        var back = additionalBackPadding + (rowHeight * (hiddenRows - range));
        layoutGroup.Padding = isVertical
            ? layoutGroup.Padding with { Top = front, Bottom = back }
            : layoutGroup.Padding with { Left = front, Right = back };
    }
}
