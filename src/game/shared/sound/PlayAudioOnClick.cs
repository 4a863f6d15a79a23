using vrk.core.util;
using vrk.engine.ui;

namespace vantrel.sound;

/// <summary>
/// Answers the player's pointer and keys. It comes before the control on its object, which may be gone once it was used. As long as
/// the control can't be used it is silent.
/// </summary>
public sealed class PlayAudioOnClick : AudioBehaviour, IDownHandler, IClickHandler, IEnterHandler, IExitHandler, ISelectHandler, ISubmitHandler
{
    /// <summary>For a click that has no sound of its own.</summary>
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

    private Selectable? control;

    private bool isSilent => control.Exists() && !control.IsInteractable();

    public void HandleDown(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            answer(MouseDownSoundName);
        }
    }

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || isSilent)
        {
            return;
        }

        answer(MouseClickSoundName.IsEmpty() ? MouseUpSoundName : MouseClickSoundName);

        // Only now comes what the press brings about.
        noteAnswer(MouseDownSoundName);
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
        if (cause is not PointerEvent && isNavigating())
        {
            answer(OnSelectSoundName);
        }
    }

    public void HandleSubmit(UiEvent submit) => answer(MouseDownSoundName);

    protected override void OnCreated() => control = GetComponent<Selectable>();

    /// <summary>Screens select controls too, for players who haven't moved.</summary>
    private static bool isNavigating()
    {
        var input = Engine.Current.Input;
        return input.Keyboard.WentDown(Key.Tab) || input["Horizontal"].Value != 0 || input["Vertical"].Value != 0;
    }

    /// <summary>A finger comes only to press.</summary>
    private bool isNews(PointerEvent pointer) => !isSilent && pointer is { Id: < 0, IsComingBack: false };

    private void answer(string sound)
    {
        if (!isSilent)
        {
            playOrStop(sound, play: true);
        }
    }
}
