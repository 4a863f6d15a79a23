using System.Collections;

namespace vrk.core.commands;

/// <summary>Runs an operation after a span of game time.</summary>
public class DelayFor(IEnumerator otherCommand, float time) : Command
{
    protected override IEnumerator execute()
    {
        var start = Time.Now;

        while ((float)(Time.Now - start) < time)
        {
            yield return null;
        }

        foreach (var step in otherCommand)
        {
            yield return step;
        }
    }
}
