using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs a command, then one of two others, as the first one's result decides.</summary>
public class Either<T>(
    T command, Func<T, bool> decision, Func<T, IEnumerator> trueCommandGenerator, Func<T, IEnumerator> falseCommandGenerator)
    : Command
    where T : IEnumerator
{
    protected override IEnumerator execute()
    {
        foreach (var step in command)
        {
            yield return step;
        }

        foreach (var step in (decision(command) ? trueCommandGenerator : falseCommandGenerator)(command))
        {
            yield return step;
        }
    }
}
