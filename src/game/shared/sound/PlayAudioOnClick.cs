using vrk.core.input.buttons;
using vrk.core.input.presses;
using vrk.engine.ui;

namespace vantrel.sound;

/// <summary>
/// Answers the player's pointer and keys. It comes before the control on its object, which may be gone once it was used. As long as
/// the control can't be used it is silent. On an object without a control, such as a card, it answers to presses.
/// <para>
/// Beside the event system it answers for every control with a sheet that has none of its own. So only what sounds otherwise needs one.
/// </para>
/// </summary>
public sealed class PlayAudioOnClick : AudioBehaviour, IDownHandler, IClickHandler, IEnterHandler, IExitHandler, ISelectHandler, ISubmitHandler
{
    /// <summary>For a click that has no sound of its own. Where there is no control, also for a press that was no click.</summary>
    [Authored]
    public string MouseUpSoundName = "";

    /// <summary>It comes at once. Keys that use the control play it too.</summary>
    [Authored]
    public string MouseDownSoundName = "";

    [Authored]
    public string MouseOverSoundName = "";

    [Authored]
    public string MouseOffSoundName = "";

    [Authored]
    public string MouseClickSoundName = "";

    /// <summary>For keys that come to the control.</summary>
    [Authored]
    public string OnSelectSoundName = "Buttons/controller/select1";

    /// <summary>The one on its object.</summary>
    private Selectable? control;

    /// <summary>One of the board, if there is one.</summary>
    private IFourStateButton? button;

    private bool isForAll;

    public void HandleDown(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && hears(pointer, out var used) && used.Exists())
        {
            answer(MouseDownSoundName);
        }
    }

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && hears(pointer, out var used) && used.Exists())
        {
            letGo(isClick: true);
        }
    }

    public void HandleEnter(PointerEvent pointer)
    {
        if (isNews(pointer))
        {
            playAside(MouseOverSoundName);
        }
    }

    public void HandleExit(PointerEvent pointer)
    {
        if (isNews(pointer))
        {
            playAside(MouseOffSoundName);
        }
    }

    public void HandleSelect(UiEvent cause)
    {
        if (cause is not PointerEvent && isNavigating() && hears(cause, out _))
        {
            answer(OnSelectSoundName);
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (hears(submit, out _))
        {
            answer(MouseDownSoundName);
        }
    }

    protected override void OnCreated()
    {
        isForAll = GetComponent<EventSystem>().Exists();
        control = GetComponent<Selectable>();
        button = Object.GetComponent<IFourStateButton>();

        // Controls hear of pointers by themselves. Whoever listened to both would answer twice.
        if (!control.Exists() && !isForAll)
        {
            Transform.AddListener<DownEvent>(hearDown);
            Transform.AddListener<UpEvent>(hearUp);
        }
    }

    protected override void OnDestroyed()
    {
        Transform.RemoveListener<DownEvent>(hearDown);
        Transform.RemoveListener<UpEvent>(hearUp);
    }

    /// <summary>Screens select controls too, for players who haven't moved.</summary>
    private static bool isNavigating()
    {
        var input = Engine.Current.Input;
        return input.Keyboard.WentDown(Key.Tab) || input["Horizontal"].Value != 0 || input["Vertical"].Value != 0;
    }

    /// <summary>A finger comes only to press.</summary>
    private bool isNews(PointerEvent pointer) => pointer is { Id: < 0, IsComingBack: false } && hears(pointer, out _);

    /// <summary>
    /// Whether it answers for the object that is told of this, and that can be used. A control without a sheet is an area that nobody sees, and what can
    /// only be selected does nothing that could be heard.
    /// </summary>
    private bool hears(UiEvent cause, out Selectable? used)
    {
        used = isForAll ? cause.Target!.GetComponent<Selectable>() : control;
        return canBeUsed(used)
            && (!isForAll || (used is IClickHandler && used.Sheet.Exists() && !used.GetComponent<PlayAudioOnClick>().Exists()));
    }

    private bool canBeUsed(Selectable? used) => (!used.Exists() || used.IsInteractable()) && (!button.Exists() || button.ButtonEnabled);

    private void hearDown(DownEvent raised)
    {
        if (ActiveAndEnabled && canBeUsed(control) && ClickUtil.IsPrimaryPress(raised))
        {
            answer(MouseDownSoundName);
        }
    }

    private void hearUp(UpEvent raised)
    {
        if (ActiveAndEnabled && canBeUsed(control) && ClickUtil.IsPrimaryPress(raised) && !raised.Press.Abandoned)
        {
            letGo(isClick: raised is ClickedEvent);
        }
    }

    private void letGo(bool isClick)
    {
        answer(isClick && !MouseClickSoundName.IsEmpty() ? MouseClickSoundName : MouseUpSoundName);

        // Only now comes what the press brings about.
        noteAnswer(MouseDownSoundName);
    }

    private void answer(string sound) => playOrStop(sound, play: true);
}
