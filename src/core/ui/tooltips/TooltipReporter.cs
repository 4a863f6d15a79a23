using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>
/// Tells the scene's tooltips when the player comes to its object and leaves it: with the mouse or a finger, or with keys or a gamepad, which
/// select it. It hears of no presses, so that they still reach what the object lies in.
/// </summary>
public sealed class TooltipReporter : Component, IEnterHandler, IExitHandler, ISelectHandler, IDeselectHandler, ISubmitHandler
{
    /// <summary>
    /// Stands for keys and gamepads, with which one stays on a thing as a finger does. It is no finger's number: what that presses is selected only
    /// for a moment.
    /// </summary>
    private const int selection = int.MaxValue - 1;

    /// <summary>Stands for whoever wants the tooltip to be seen though nobody has come to the object.</summary>
    private const int force = int.MaxValue;

    private ITooltipSource source = null!;

    /// <summary>Whether the tooltip shows wherever the player is.</summary>
    public bool ForceShow
    {
        get;
        set
        {
            if (value != field)
            {
                field = value;

                if (value)
                {
                    signalEnter(force);
                }
                else
                {
                    signalExit(force);
                }
            }
        }
    }

    /// <summary>
    /// Who clicks has read enough: being let go, the pointer leaves everything, and only then comes back. Where a click does nothing they want to know why.
    /// </summary>
    public void HandleEnter(PointerEvent pointer)
    {
        if (!pointer.IsComingBack || (Object.TryGetComponent<Selectable>(out var control) && !control.IsInteractable()))
        {
            signalEnter(pointer.Id);
        }
    }

    public void HandleExit(PointerEvent pointer) => signalExit(pointer.Id);

    /// <summary>Pointers select things too. They don't show it.</summary>
    public void HandleSelect(UiEvent cause)
    {
        if (cause.EventSystem.ShowsFocus)
        {
            signalEnter(selection);
        }
    }

    public void HandleDeselect(UiEvent cause) => signalExit(selection);

    public void HandleSubmit(UiEvent submit)
    {
        if (Finder.TryFind<EventSystemTooltipProcessor>(out var processor))
        {
            processor.HideTooltip();
        }
    }

    protected override void OnCreated() => source = this.GetComponentOrThrow<ITooltipSource>();

    private void signalEnter(int pointer)
    {
        if (Finder.TryFind<EventSystemTooltipProcessor>(out var processor))
        {
            processor.SignalEnter(pointer, source);
        }
    }

    private void signalExit(int pointer)
    {
        if (Finder.TryFind<EventSystemTooltipProcessor>(out var processor))
        {
            processor.SignalExit(pointer, source);
        }
    }
}
