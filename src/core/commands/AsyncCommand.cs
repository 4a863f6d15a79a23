using System.Collections;

namespace vrk.core.commands;

/// <summary>Starts a command on the executor and completes at once, while the other runs on.</summary>
public class AsyncCommand(Command command) : Command
{
    /// <summary>Whether the other command has completed.</summary>
    public bool AsyncCompleted => command.Completed;

    protected override IEnumerator execute()
    {
        CommandUtil.Execute(command);
        yield break;
    }
}
