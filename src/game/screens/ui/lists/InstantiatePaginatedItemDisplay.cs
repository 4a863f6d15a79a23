using System.Collections;
using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.ui.lists;

/// <summary>Shows one page at a time of items that a subclass makes, below its own object. There are copies only of those in sight.</summary>
public abstract class InstantiatePaginatedItemDisplay : Component, IPaginatedDisplay
{
    /// <summary>What subclasses make items of.</summary>
    [Authored]
    protected SceneObject? itemPrefab;

    [Authored]
    protected int countPerPage = 1;

    private readonly List<SceneObject> shown = [];
    private readonly StepableIndex first = new() { Circular = false };

    /// <summary>The page in sight, from 0. It shows with the next <see cref="createItems"/>, and stays among those that there are.</summary>
    public int CurrentPage
    {
        get => firstShown.Index / countPerPage;
        set => firstShown.StepToIndex(value * countPerPage);
    }

    public bool CanIncrementDisplay => firstShown.HasNext;

    public bool CanDecrementDisplay => firstShown.HasPrevious;

    public ulong Version { get; private set; } = 1;

    /// <summary>Of all pages together.</summary>
    protected int itemCount
    {
        get => firstShown.TotalItems;
        set => firstShown.TotalItems = value;
    }

    /// <summary>Where the page in sight begins. How many items have room may change.</summary>
    private StepableIndex firstShown
    {
        get
        {
            first.StepSize = countPerPage;
            return first;
        }
    }

    public void Event_IncrementDisplay()
    {
        if (CanIncrementDisplay)
        {
            firstShown.StepNext();
            createItems();
            takeKeys();
        }
    }

    public void Event_DecrementDisplay()
    {
        if (CanDecrementDisplay)
        {
            firstShown.StepPrevious();
            createItems();
            takeKeys();
        }
    }

    protected sealed override void OnStarted() => StartTask(start());

    /// <summary>Ends when the first page stands. Subclasses find what they need before.</summary>
    protected virtual IEnumerator start()
    {
        // Only then does the parent know how much room there is.
        yield return Pause.EndOfFrame;
        itemCount = setupItemList();

        // Whoever knew the room earlier shows them by now.
        if (shown.Count != Math.Min(countPerPage, itemCount))
        {
            createItems();
        }
    }

    /// <summary>Makes the page in sight anew. Keys stay where they are on it, so that nobody presses what they haven't chosen.</summary>
    protected void createItems()
    {
        var (place, control) = findSelected();

        foreach (var item in shown.Where(static item => item.Exists()))
        {
            item.Destroy();
        }

        shown.Clear();

        for (int i = firstShown.Index, end = Math.Min(i + countPerPage, itemCount); i < end; i++)
        {
            shown.Add(createInstance(i));
        }

        var same = shown.ElementAtOrDefault(place);

        if (same.Exists() && controlsOf<Selectable>(same).ElementAtOrDefault(control) is var next && next.Exists())
        {
            EventSystem.Current!.Select(next.Object);
        }

        Version++;
    }

    /// <summary>Gets the items together, and tells how many there are.</summary>
    protected abstract int setupItemList();

    /// <param name="index">The item's place among those of all pages.</param>
    protected abstract SceneObject createInstance(int index);

    private static List<T> controlsOf<T>(SceneObject item)
        where T : Selectable
    {
        var controls = new List<T>();
        item.GetComponentsInChildren(controls, includeInactive: true);
        return controls;
    }

    /// <summary>On which item of the page keys are, and on which of its controls; −1 if they are elsewhere.</summary>
    private (int Item, int Control) findSelected()
    {
        var selected = EventSystem.Current.Exists() ? EventSystem.Current.Selected : null;
        var place = shown.FindIndex(item => item.Exists() && selected.Exists() && selected.Transform.IsWithin(item.Transform));
        return (place, place < 0 ? -1 : controlsOf<Selectable>(shown[place]).FindIndex(control => control.Object == selected));
    }

    /// <summary>
    /// Brings keys to an item of the page, from a button beside it that can't be taken back or from one that is gone: whoever turns to another page
    /// and presses means what has come there. From tabs and arrows they can go on.
    /// </summary>
    protected void takeKeys(int place = 0)
    {
        var events = EventSystem.Current;
        var selected = events.GetSelected<Selectable>();

        if (events.UsesKeys() && findSelected().Item < 0
            && (!selected.Exists() || !selected.IsPresent || selected is Button { TimeToRead: > 0 })
            && shown.ElementAtOrDefault(place) is var item && item.Exists()
            && controlsOf<Selectable>(item).Find(static control => control.IsPresent) is var first && first.Exists())
        {
            events!.Select(first.Object);
        }
    }

    /// <summary>Has keys begin at what matters most: at the last of an item's buttons that can be used, which leads on.</summary>
    protected void beginAt(SceneObject item)
    {
        if (Object.GetComponentInParents<CreateInputContext>() is var keys && keys.Exists())
        {
            controlsOf<Button>(item).ForEach(keys.BeginAt);
        }
    }
}
