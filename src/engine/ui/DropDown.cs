using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Shows one of several options and opens a list of all to choose from. The list is made anew each time: one copy of its
/// item for each option, behind the item itself.
/// </summary>
public class DropDown : Selectable, IClickHandler, ISubmitHandler, ICancelHandler
{
    private readonly List<DropDownItem> items = [];
    private ListPlace? place;
    private PressOutside? outside;
    private int value;

    /// <summary>Words or the keys of texts. Call <see cref="ShowOption"/> after changing them.</summary>
    [Authored]
    public List<string> Options { get; } = [];

    /// <summary>The place of the chosen option; −1 for none.</summary>
    [Authored]
    public int Value
    {
        get => value;
        set => set(value, isQuiet: false);
    }

    /// <summary>What is shown while no option is chosen.</summary>
    [Authored]
    public string Hint { get; set; } = "";

    /// <summary>Shows the chosen option.</summary>
    [Authored]
    public Text? Label { get; set; }

    /// <summary>What opens. As high as its options need, and at most as high as it was made.</summary>
    [Authored]
    public RectTransform? List { get; set; }

    /// <summary>The original of the rows, somewhere in the list.</summary>
    [Authored]
    public DropDownItem? Item { get; set; }

    [Authored]
    public SceneEvent<int> OnChanged { get; } = new();

    public bool IsOpen { get; private set; }

    private protected override bool IsMarked => IsOpen;

    public void SetQuietly(int value) => set(value, isQuiet: true);

    /// <summary>Shows the text of the chosen option.</summary>
    public void ShowOption()
    {
        if (Label.Exists())
        {
            Label.Key = value >= 0 && value < Options.Count ? Options[value] : Hint;
        }
    }

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            Open();
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        submit.Use();
        Open();
    }

    /// <summary>The keys may be here and not in the list.</summary>
    public void HandleCancel(UiEvent cancel)
    {
        if (IsOpen)
        {
            cancel.Use();
            Close();
        }
    }

    public void Open()
    {
        if (IsOpen || !IsInteractable() || !ActiveAndEnabled || !List.Exists() || !Item.Exists())
        {
            return;
        }

        IsOpen = true;
        outside = PressOutside.Catch(List, Close);
        List.Object.SetActive(true);
        makeItems(Item);
        (place ??= new ListPlace(List)).Fit();
        Restyle();

        if (items.Count > 0)
        {
            var chosen = items[Math.Clamp(value, 0, items.Count - 1)];
            chosen.Select();
            ScrollArea.Reveal(chosen.Object);
        }
    }

    /// <summary>Closes the list without a choice.</summary>
    public void Close()
    {
        if (!IsOpen)
        {
            return;
        }

        var events = EventSystem.Current;
        var hadKeys = ActiveAndEnabled && events.Exists() && events.Selected.Exists() && List.Exists() && events.Selected.Transform.IsWithin(List);
        shut();

        // Whoever takes over from the list may have selected something else.
        if (hadKeys)
        {
            Select();
        }

        Restyle();
    }

    internal void Choose(DropDownItem item)
    {
        Close();
        Value = item.Index;
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            ShowOption();
        }

        shut();
    }

    private void makeItems(DropDownItem original)
    {
        original.SetActive(false);

        for (var i = 0; i < Options.Count; i++)
        {
            var item = original.Copy(original.Transform.Parent);
            item.Show(this, i);
            items.Add(item);
        }

        for (var i = 0; i < items.Count; i++)
        {
            items[i].Navigation = new Navigation
            {
                Mode = NavigationMode.Explicit,
                Up = i > 0 ? items[i - 1] : null,
                Down = i < items.Count - 1 ? items[i + 1] : null,
            };
            items[i].SetActive(true);
        }
    }

    private void shut()
    {
        IsOpen = false;

        if (outside.Exists())
        {
            outside.Object.Destroy();
        }

        foreach (var item in items)
        {
            if (item.Exists())
            {
                item.Object.Destroy();
            }
        }

        items.Clear();

        if (List.Exists())
        {
            List.Object.SetActive(false);
        }
    }

    private void set(int wanted, bool isQuiet)
    {
        // While it is being built, the options may come after the value.
        var next = IsPlaced ? Math.Clamp(wanted, -1, Options.Count - 1) : wanted;

        if (next == value)
        {
            return;
        }

        value = next;

        if (IsPlaced)
        {
            ShowOption();

            if (!isQuiet)
            {
                OnChanged.Invoke(value);
            }
        }
    }
}
