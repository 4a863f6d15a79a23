namespace vrk.engine.ui;

/// <summary>A kind of UI event: who handles it, and how it is sent. All kinds are in <see cref="UiEvents"/>.</summary>
public sealed class EventKind<THandler, TEvent>
    where THandler : class
    where TEvent : UiEvent
{
    /// <summary>The handlers of objects that are being told. Handlers may send events and change the object meanwhile.</summary>
    [ThreadStatic]
    private static Stack<List<THandler>>? scratch;

    private readonly Action<THandler, TEvent> call;

    internal EventKind(Action<THandler, TEvent> call) => this.call = call;

    /// <summary>Calls every handler on the object, in component order.</summary>
    /// <returns>Whether there was one.</returns>
    public bool Send(SceneObject? target, TEvent data)
    {
        if (!target.Exists() || !target.ActiveInHierarchy)
        {
            return false;
        }

        scratch ??= new Stack<List<THandler>>();
        var handlers = scratch.TryPop(out var idle) ? idle : [];
        target.GetComponents(handlers);
        var isHandled = false;

        // Between scenes there is no event system.
        if (data.EventSystem.Exists())
        {
            tell(data.EventSystem.AnswersForAll as THandler, target, data);
        }

        foreach (var handler in handlers)
        {
            isHandled |= tell(handler, target, data);
        }

        handlers.Clear();
        scratch.Push(handlers);
        return isHandled;
    }

    /// <summary>Sends it to the nearest object at or above this one that handles it.</summary>
    /// <returns>That object; null if there is none.</returns>
    public SceneObject? SendUp(SceneObject? from, TEvent data)
    {
        var handler = FindHandler(from);
        Send(handler, data);
        return handler;
    }

    /// <summary>The nearest object at or above this one that handles it; null if there is none.</summary>
    public SceneObject? FindHandler(SceneObject? from)
    {
        for (var node = from; node.Exists(); node = node.Transform.Parent.Exists() ? node.Transform.Parent.Object : null)
        {
            if (IsHandledBy(node))
            {
                return node;
            }
        }

        return null;
    }

    public bool IsHandledBy(SceneObject target)
    {
        if (target.ActiveInHierarchy)
        {
            foreach (var component in target.Components)
            {
                if (component is THandler && component.ActiveAndEnabled)
                {
                    return true;
                }
            }
        }

        return false;
    }

    private bool tell(THandler? handler, SceneObject target, TEvent data)
    {
        if (handler is not Component { ActiveAndEnabled: true } component)
        {
            return false;
        }

        var before = data.Target;
        data.Target = target;

        try
        {
            call(handler, data);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, component);
        }

        data.Target = before;
        return true;
    }
}
