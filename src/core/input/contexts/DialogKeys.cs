using vrk.core.util;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Enter and Escape for a dialog whose buttons are not selected, since the player uses a pointer. Its <see cref="CreateInputContext"/> has
/// them as actions. Enter presses what keys would begin with.
/// </summary>
public sealed class DialogKeys : Component
{
    /// <summary>What Escape presses.</summary>
    [Authored]
    private Selectable? leave;

    /// <summary>What Escape does where no button stands for it.</summary>
    [Authored]
    private SceneEvent onLeave = new();

    public void Submit()
    {
        var events = EventSystem.Current;

        if (events.Exists())
        {
            press(events.GetComponentOrThrow<InputContextManager>().ActiveContext?.GetInitialSelection());
        }
    }

    public void Cancel()
    {
        press(leave);
        onLeave.Invoke();
    }

    private static void press(Selectable? button)
    {
        var events = EventSystem.Current;

        if (button.Exists() && events.Exists())
        {
            UiEvents.Submit.Send(button.Object, new UiEvent(events));
        }
    }
}
