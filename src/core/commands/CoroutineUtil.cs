using System.Collections;

namespace vrk.core.commands;

/// <summary>Step-wise operations that run lists of commands. Nothing starts before their first step.</summary>
public static class CoroutineUtil
{
    /// <inheritdoc cref="commands.ExecuteParallel"/>
    public static IEnumerator ExecuteParallel(params IEnumerable<Command> commands) => new ExecuteParallel(commands);

    /// <summary>Takes each operation from the sequence when its turn has come.</summary>
    public static IEnumerator ExecuteSerial(params IEnumerable<IEnumerator> commands)
    {
        foreach (var command in commands)
        {
            foreach (var step in command)
            {
                yield return step;
            }
        }
    }

    public static bool CommandCompleted(Command command) => command.Completed;
}
