using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs operations one after another. Each starts in the step in which the one before it finished.</summary>
public class ExecuteSerial(params IEnumerable<IEnumerator> commands) : Command
{
    private readonly List<IEnumerator> commands = [.. commands];

    public override string ToString() => $"ExecuteSerial: ({StringUtil.JoinString(commands, ", ")})";

    protected override IEnumerator execute()
    {
        foreach (var command in commands)
        {
            foreach (var step in command)
            {
                yield return step;
            }
        }
    }
}
