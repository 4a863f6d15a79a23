using vrk.core.util;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Enter and Escape for a dialog whose buttons are not selected, since the player uses a pointer. Its <see cref="CreateInputContext"/> has
/// them as actions. Enter presses what keys would begin with. While something in the dialog waits for a key, they leave it to that.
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
        if (EventSystem.Current is var events && events.Exists() && events.SendsNavigation)
        {
            press(events.GetComponentOrThrow<InputContextManager>().ActiveContext?.GetInitialSelection(), events);
        }
    }

    public void Cancel()
    {
        if (EventSystem.Current is var events && events.Exists() && events.SendsNavigation)
        {
            press(leave, events);
            onLeave.Invoke();
        }
    }

    private static void press(Selectable? button, EventSystem events)
    {
        if (button.Exists())
        {
            UiEvents.Submit.Send(button.Object, new UiEvent(events));
        }
    }
}
