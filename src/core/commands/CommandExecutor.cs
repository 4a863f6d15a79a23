using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs any number of commands side by side. Each ends with this component's object at the latest.</summary>
public sealed class CommandExecutor : Component
{
    /// <summary>Writes each command to the log before its first step.</summary>
    [Authored]
    public bool LogExecutions;

    /// <summary>The scene's executor.</summary>
    public static CommandExecutor Get() => Finder.FindOrThrow<CommandExecutor>();

    /// <inheritdoc cref="Get"/>
    public static CommandExecutor Find() => Get();

    /// <summary>Starts a command. Its first step runs inside this call.</summary>
    /// <returns>A handle that another command can produce in order to wait for this one.</returns>
    public StepTask Execute(Command command)
    {
        if (LogExecutions)
        {
            Log.Info($"Executing: {command}");
        }

        return StartTask(command);
    }

    /// <inheritdoc cref="Execute(Command)"/>
    public StepTask Execute(IEnumerator operation) => Execute(operation.AsCommand());
}
