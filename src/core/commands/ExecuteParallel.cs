using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// Runs commands side by side on the executor, and completes when all of them have. They are asked for in the first step.
/// When the group is given up, so are its commands. It has failed if one of them has.
/// </summary>
public class ExecuteParallel : Command, IFailable
{
    private readonly Func<IEnumerable<Command>> _commands;
    private List<Command>? commands;

    public ExecuteParallel(Func<IEnumerable<Command>> commands) => _commands = commands;

    public ExecuteParallel(params IEnumerable<Command> commands)
        : this(() => commands)
    {
    }

    /// <summary>The first failure, in the order of the commands.</summary>
    public ErrorInfo Status => commands?.Select(static command => command.Outcome).FirstOrDefault(static outcome => outcome.Failed) ?? default;

    public override string ToString() =>
        $"ExecuteParallel: {(commands is null ? "Not yet executing." : StringUtil.JoinString(commands, ", "))}";

    protected override IEnumerator execute()
    {
        commands = [.. _commands()];
        var tasks = new List<StepTask>(commands.Count);

        try
        {
            foreach (var command in commands)
            {
                tasks.Add(CommandUtil.Execute(command));
            }

            foreach (var command in commands)
            {
                while (!command.Completed)
                {
                    yield return null;
                }
            }
        }
        finally
        {
            foreach (var task in tasks)
            {
                task.Stop();
            }
        }
    }
}
