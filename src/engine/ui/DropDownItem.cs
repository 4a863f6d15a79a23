using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>A row in the list of a <see cref="DropDown"/>. Its styles for "on" show the chosen one.</summary>
public class DropDownItem : Selectable, IClickHandler, ISubmitHandler, ICancelHandler
{
    private DropDown? owner;

    [Authored]
    public Text? Label { get; set; }

    /// <summary>Which option it stands for.</summary>
    public int Index { get; private set; }

    public override bool KeepsKeys => true;

    /// <summary>Whether it stands for the option that is chosen now.</summary>
    public bool IsChosen => owner.Exists() && owner.Value == Index;

    private protected override bool IsMarked => IsChosen;

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            choose();
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        submit.Use();
        choose();
    }

    public void HandleCancel(UiEvent cancel)
    {
        if (owner.Exists())
        {
            cancel.Use();
            owner.Close();
        }
    }

    internal void Show(DropDown list, int index)
    {
        (owner, Index) = (list, index);

        if (Label.Exists())
        {
            Label.Key = list.Options[index];
        }
    }

    private void choose()
    {
        if (owner.Exists() && IsInteractable())
        {
            owner.Choose(this);
        }
    }
}
