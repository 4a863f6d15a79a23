namespace vrk.engine.ui;

/// <summary>Does something when it is clicked, tapped, or submitted while it is selected.</summary>
public class Button : Selectable, IClickHandler, ISubmitHandler
{
    [Authored]
    public SceneEvent OnClick { get; } = new();

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable())
        {
            OnClick.Invoke();
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (IsInteractable())
        {
            submit.Use();
            Flash();
            OnClick.Invoke();
        }
    }
}
