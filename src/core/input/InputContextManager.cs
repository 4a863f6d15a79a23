namespace vrk.core.input;

/// <summary>Keeps the input contexts of the scene. It sits beside the event system.</summary>
public sealed class InputContextManager : Component
{
    private readonly List<InputContext> contexts = [];

    /// <summary>The last one of the highest layer; null if there is none.</summary>
    public InputContext? ActiveContext
    {
        get
        {
            InputContext? active = null;

            foreach (var context in contexts)
            {
                active = active is null || context.Layer >= active.Layer ? context : active;
            }

            return active;
        }
    }

    public void AddContext(InputContext context)
    {
        if (contexts.Contains(context))
        {
            throw new InvalidOperationException(
                "InputContextManager.PushContext: Cannot push an input context that is already on the stack.");
        }

        contexts.Add(context);
    }

    public void RemoveContext(InputContext context)
    {
        if (!contexts.Remove(context))
        {
            throw new InvalidOperationException(
                "InputContextManager.RemoveContext: Cannot remove an input context that is not on the stack.");
        }
    }
}
