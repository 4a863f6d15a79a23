namespace vrk.engine.ui;

/// <summary>
/// Turns what the player does into events and changes of the selection. Several can stand beside the
/// <see cref="ui.EventSystem"/>, for different devices; one at a time is the current one.
/// </summary>
public abstract class InputModule : Component
{
    private UiEvent? plain;

    /// <summary>The event system beside this module.</summary>
    public EventSystem EventSystem =>
        Object.TryGetComponent<EventSystem>(out var beside)
            ? beside
            : throw new InvalidOperationException($"{Path}: {GetType().Name} needs an EventSystem on the same object.");

    /// <summary>An event without further data, fresh and to be used at once.</summary>
    protected UiEvent PlainEvent
    {
        get
        {
            plain ??= new UiEvent(EventSystem);
            plain.Reset();
            return plain;
        }
    }

    /// <summary>Comes first, in every frame, whether or not the module is the current one.</summary>
    protected internal virtual void UpdateModule()
    {
    }

    /// <summary>Asked in every frame, in component order, until one says yes: it becomes or stays the current one.</summary>
    protected internal virtual bool ShouldActivate() => true;

    /// <summary>The module has become the current one.</summary>
    protected internal virtual void Activate()
    {
    }

    /// <summary>Another one takes its place, or the event system goes.</summary>
    protected internal virtual void Deactivate()
    {
    }

    /// <summary>Comes in every frame in which the module is the current one, but for that in which it became it.</summary>
    protected internal abstract void Process();

    internal override void Switched(bool on)
    {
        if (Object.TryGetComponent<EventSystem>(out var beside))
        {
            beside.ModulesChanged();
        }
    }
}
