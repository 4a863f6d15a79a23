using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs commands on the scene's executor and queue.</summary>
public static class CommandUtil
{
    /// <inheritdoc cref="CommandExecutor.Execute(Command)"/>
    public static StepTask Execute(Command command) => Finder.FindOrThrow<CommandExecutor>().Execute(command);

    /// <inheritdoc cref="CommandExecutor.Execute(Command)"/>
    public static StepTask Execute(IEnumerator operation) => Execute(operation.AsCommand());

    /// <summary>Runs the command after all that were enqueued before. On an idle queue its first step runs inside this call.</summary>
    public static void Enqueue(Command command) => Finder.FindOrThrow<CommandQueue>().Enqueue(command);

    /// <inheritdoc cref="Enqueue(Command)"/>
    public static void Enqueue(IEnumerator operation) => Enqueue(operation.AsCommand());
}
