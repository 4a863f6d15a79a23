using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Runs an operation, then one of two others depending on whether it succeeded. The second one's status counts.</summary>
public class FailableEither(IFailable command, Func<IFailable> trueCommand, Func<IFailable> falseCommand) : Command, IFailable
{
    public ErrorInfo Status { get; private set; }

    public override string ToString() => $"FailableEither: {command}";

    protected override IEnumerator execute()
    {
        foreach (var step in command)
        {
            yield return step;
        }

        var next = command.Status.Succeeded ? trueCommand() : falseCommand();

        foreach (var step in next)
        {
            yield return step;
        }

        Status = next.Status;
    }
}
