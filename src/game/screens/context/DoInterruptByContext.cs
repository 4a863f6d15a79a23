namespace vantrel.context;

/// <summary>Lets a button stop the command that a context object names.</summary>
public sealed class DoInterruptByContext : Component
{
    [Authored]
    private string contextName = "";

    /// <summary>Whether it is all right if there is nothing to stop.</summary>
    [Authored]
    private bool failSilently;

    public void DoInterrupt()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<InterruptableContext>(contextName) is not { } context)
        {
            if (!failSilently)
            {
                throw new InvalidOperationException($"No InterruptableContext found with name: {contextName}");
            }

            return;
        }

        if (context.Interruptable.Interrupted && !failSilently)
        {
            Log.Warning($"InterruptableContext {context} has already been interrupted!");
        }

        context.Interruptable.Interrupt();
    }
}
