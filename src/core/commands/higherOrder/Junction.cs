using System.Collections;

namespace vrk.core.commands.higherOrder;

/// <summary>
/// Starts several commands and goes on with what follows the one that completes first; of several in one frame, with the
/// earliest in the sequence. The others run on, unless the junction itself is given up before. It needs at least one.
/// </summary>
public sealed class Junction(IEnumerable<ICommandGenerator> commandPairs) : Command
{
    protected override IEnumerator execute()
    {
        var sources = CommandUtil.Execute(new ExecuteParallel(commandPairs.Select(static pair => pair.Source)));
        ICommandGenerator? winner = null;

        try
        {
            while ((winner = commandPairs.FirstOrDefault(static pair => pair.Source.Completed)) is null)
            {
                yield return null;
            }
        }
        finally
        {
            if (winner is null)
            {
                sources.Stop();
            }
        }

        foreach (var step in winner.Generate())
        {
            yield return step;
        }
    }
}
