using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Says when a named input is held and let go, also only while a control is the selected one.</summary>
public sealed class EventsForButtonPressInput : Component
{
    [Authored]
    private string inputID = "";

    [Authored]
    private bool mustBeSelected;

    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Selectable? selectable;

    [Authored]
    private SceneEvent<bool>? onInputPressedChange;

    private bool wasSelected;

    protected override void OnStarted() => selectable = selectable.Exists() ? selectable : GetComponent<Selectable>();

    protected override void OnFrame()
    {
        if (!(InputDetector.Current is var detector && detector.Exists()))
        {
            return;
        }

        var isSelected = selectable.Exists() && EventSystem.Current!.Selected == selectable.Object;

        if (detector.ButtonWasPressed(inputID) && (isSelected || !mustBeSelected))
        {
            onInputPressedChange?.Invoke(true);
        }

        if (detector.ButtonWasReleased(inputID) || (mustBeSelected && wasSelected && !isSelected))
        {
            onInputPressedChange?.Invoke(false);
        }

        wasSelected = isSelected;
    }
}
