namespace vrk.engine.ui;

/// <summary>Does something when it is clicked, tapped, or submitted while it is selected.</summary>
public class Button : Selectable, IClickHandler, ISubmitHandler
{
    [Authored]
    public SceneEvent OnClick { get; } = new();

    /// <summary>
    /// How long a press may last and still count, in seconds: on a touch screen, whoever holds something longer only wants to see more of it.
    /// </summary>
    [Authored]
    public float LongestClick { get; set; } = float.PositiveInfinity;

    /// <summary>It says how long the button has to have been there before a press counts. After each use that begins anew.</summary>
    [Authored]
    public Consequence Consequence { get; set; }

    /// <summary>How long that is, in seconds.</summary>
    public float TimeToRead => Consequence.TimeToRead();

    /// <summary>Whether the mouse's other buttons press it, too.</summary>
    [Authored]
    public bool TakesAnyButton { get; set; }

    /// <summary>Whether keys and gamepads do nothing by a short press, since something else waits until they are held.</summary>
    [Authored]
    public bool IgnoresSubmit { get; set; }

    public void HandleClick(PointerEvent pointer)
    {
        if ((pointer.Button == PointerButton.Left || TakesAnyButton) && IsInteractable() && pointer.Time - pointer.ClickTime <= LongestClick)
        {
            OnClick.Invoke();
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (IsInteractable() && !IgnoresSubmit)
        {
            submit.Use();
            Flash();
            OnClick.Invoke();
        }
    }
}
