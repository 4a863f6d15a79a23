namespace vantrel.context;

/// <summary>A command that another screen can stop.</summary>
public sealed class InterruptableContext(InterruptableCommand interruptable) : DataComponent
{
    public InterruptableCommand Interruptable => interruptable;

    public override string ToString() => $"[InterruptableContext for {interruptable}]";
}
