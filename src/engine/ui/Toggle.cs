namespace vrk.engine.ui;

/// <summary>Is on or off, and changes when it is used. Styles for "on" show it.</summary>
public class Toggle : Selectable, IClickHandler, ISubmitHandler
{
    private bool isOn;
    private ToggleGroup? group;

    [Authored("on")]
    public bool IsOn
    {
        get => isOn;
        set => set(value, isQuiet: false);
    }

    /// <summary>Of the toggles in a group only one is on.</summary>
    [Authored]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value)
            {
                return;
            }

            if (IsPlaced && group.Exists())
            {
                group.Remove(this);
            }

            group = value;
            join();
        }
    }

    [Authored]
    public SceneEvent<bool> OnChanged { get; } = new();

    private protected override bool IsMarked => isOn;

    /// <summary>Sets it without telling the listeners. What a group switches off for it isn't told either.</summary>
    public void SetQuietly(bool on) => set(on, isQuiet: true);

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable())
        {
            IsOn = !isOn;
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (IsInteractable())
        {
            submit.Use();
            Flash();
            IsOn = !isOn;
        }
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            join();
        }
    }

    /// <summary>Goes off because another toggle of the group went on.</summary>
    internal void GiveWay(bool isQuiet)
    {
        isOn = false;
        tell(isQuiet);
    }

    private void join()
    {
        if (IsPlaced && group.Exists())
        {
            group.Add(this);
        }
    }

    private void set(bool value, bool isQuiet)
    {
        if (isOn == value)
        {
            return;
        }

        if (!IsPlaced)
        {
            isOn = value;
            return;
        }

        if (group.Exists() && !group.Allows(this, value))
        {
            return;
        }

        isOn = value;

        if (value && group.Exists())
        {
            group.TurnOthersOff(this, isQuiet);
        }

        tell(isQuiet);
    }

    private void tell(bool isQuiet)
    {
        Restyle();

        if (!isQuiet)
        {
            OnChanged.Invoke(isOn);
        }
    }
}
