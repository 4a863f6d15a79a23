using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Enter and Escape for a dialog or a screen whose buttons are not selected, since the player uses a pointer. Its
/// <see cref="CreateInputContext"/> has them as actions. Enter presses what it is said to begin with, unless it is a form. While something in it
/// waits for a key, they leave it to that.
/// </summary>
public sealed class EnterAndEscape : Component
{
    /// <summary>What sends a form. Until it can be pressed, Enter leads to where the form begins.</summary>
    [Authored]
    private Selectable? submit;

    /// <summary>What Escape presses.</summary>
    [Authored]
    private Selectable? leave;

    /// <summary>What Escape does where no button stands for it.</summary>
    [Authored]
    private SceneEvent onLeave = new();

    /// <summary>A button that Escape presses instead of all that, since it is an answer, which a press beside the dialog is not.</summary>
    public Selectable? Refusal { get; set; }

    public void Submit()
    {
        var events = EventSystem.Current;

        if (!events.Exists() || !events.SendsNavigation)
        {
            return;
        }

        var contexts = events.GetComponentOrThrow<InputContextManager>();

        if (contexts.ActiveContext is { } context && !isForOther(events.Selected, context))
        {
            answer(submit.Exists() && submit.IsInteractable() ? submit : context.GetPrioritizedSelection(), events);
        }
    }

    public void Cancel()
    {
        if (!Refusal.Exists())
        {
            Leave();
        }
        else if (EventSystem.Current is var events && events.Exists() && events.SendsNavigation)
        {
            answer(Refusal, events);
        }
    }

    /// <summary>For Escape on a screen from which only one way leads on, whatever is selected there.</summary>
    public void GoOn()
    {
        if (EventSystem.Current is var events && events.Exists() && events.SendsNavigation
            && events.GetComponentOrThrow<InputContextManager>().ActiveContext is { } context)
        {
            answer(context.GetPrioritizedSelection(), events);
        }
    }

    /// <summary>For a press beside the dialog.</summary>
    public void Leave()
    {
        if (EventSystem.Current is var events && events.Exists() && events.SendsNavigation)
        {
            press(leave, events);
            onLeave.Invoke();
        }
    }

    /// <summary>
    /// Whether Enter is for what is selected, even if that has no use for it. A text is written for the dialog, unless it stands elsewhere, such
    /// as in a chat beside it. On a screen it isn't: nobody who has looked for something wants to begin what lies beside.
    /// </summary>
    private static bool isForOther(SceneObject? selected, InputContext context) =>
        selected.Exists()
        && !(context.Layer > 0 && selected.TryGetComponent<InputField>(out var field) && context.AvailableSelectables.Contains(field));

    private static void answer(Selectable? button, EventSystem events)
    {
        if (button.Exists() && !events.RefuseIfHasty(button.Object))
        {
            press(button, events);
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
