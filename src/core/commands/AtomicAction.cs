using System.Collections;

namespace vrk.core.commands;

/// <summary>Calls back once, as a step of a chain.</summary>
public class AtomicAction(Action action) : Command
{
    private readonly Action _action = action;

    public override string ToString() => $"AtomicAction: {Callback.Describe(_action)}";

    protected override IEnumerator execute()
    {
        _action();
        yield break;
    }
}

/// <summary>Calls back once with a value, which often is the command that came before it.</summary>
public class AtomicAction<T>(Action<T> action, T command) : Command
{
    private readonly Action<T> _action = action;
    private readonly T _command = command;

    public override string ToString() => $"AtomicAction: {Callback.Describe(_action)}";

    protected override IEnumerator execute()
    {
        _action(_command);
        yield break;
    }
}
