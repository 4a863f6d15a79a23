using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Enter and Escape for a dialog whose buttons are not selected, since the player uses a pointer. Its <see cref="CreateInputContext"/> has
/// them as actions.
/// </summary>
public sealed class DialogKeys : Component
{
    /// <summary>What Enter presses; null for nothing.</summary>
    [Authored]
    private Selectable? main;

    /// <summary>What Escape presses.</summary>
    [Authored]
    private Selectable? leave;

    public void Submit() => press(main);

    public void Cancel() => press(leave);

    private static void press(Selectable? button)
    {
        var events = EventSystem.Current;

        if (button.Exists() && events.Exists())
        {
            UiEvents.Submit.Send(button.Object, new UiEvent(events));
        }
    }
}
