namespace vrk.core.containers;

/// <summary>Steps through a list, page by page or freely, and round its ends if wanted.</summary>
public sealed class StepableIndex : VersionedModel
{
    private bool circular = true;
    private bool usePages = true;
    private int stepSize = 1;
    private int totalItems;
    private int index;
    private int? previousIndex;
    private int? nextIndex;

    /// <summary>The version for which the neighbours were found.</summary>
    private ulong cached;

    /// <summary>Whether a step over an end leads to the other one.</summary>
    public bool Circular
    {
        get => circular;
        set => change(ref circular, value);
    }

    /// <summary>Keeps the index at the beginning of a page of <see cref="StepSize"/> items.</summary>
    public bool UsePages
    {
        get => usePages;
        set => change(ref usePages, value);
    }

    /// <summary>At least 1.</summary>
    public int StepSize
    {
        get => stepSize;
        set => change(ref stepSize, Math.Max(1, value));
    }

    /// <summary>The length of the list. The index follows when it shrinks, but is kept while the list is empty.</summary>
    public int TotalItems
    {
        get => totalItems;
        set => change(ref totalItems, Math.Max(0, value));
    }

    /// <summary>The index of an item of the list. If that is empty, it is the last one that there was.</summary>
    public int Index
    {
        get
        {
            update();
            return index;
        }
    }

    public bool HasPrevious
    {
        get
        {
            update();
            return previousIndex is not null;
        }
    }

    public bool HasNext
    {
        get
        {
            update();
            return nextIndex is not null;
        }
    }

    public void StepNext()
    {
        if (HasNext)
        {
            change(ref index, nextIndex!.Value);
        }
    }

    public void StepPrevious()
    {
        if (HasPrevious)
        {
            change(ref index, previousIndex!.Value);
        }
    }

    public void StepToIndex(int index) => change(ref this.index, index);

    private void update()
    {
        if (cached == Version)
        {
            return;
        }

        cached = Version;

        if (totalItems == 0)
        {
            // Lists are often emptied to be filled anew.
            previousIndex = nextIndex = null;
            return;
        }

        index = toPage(Math.Clamp(index, 0, totalItems - 1));
        var previous = index - stepSize;
        var next = index + stepSize;

        if (circular)
        {
            previousIndex = previous >= 0 ? previous : toPage(usePages ? totalItems - 1 : wrap(previous));
            nextIndex = toPage(wrap(next));
        }
        else
        {
            previousIndex = previous >= 0 ? previous : null;
            nextIndex = next < totalItems ? next : null;
        }
    }

    private int toPage(int item) => usePages ? item - (item % stepSize) : item;

    private int wrap(int item) => ((item % totalItems) + totalItems) % totalItems;
}
