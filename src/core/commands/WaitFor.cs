using System.Collections;

namespace vrk.core.commands;

/// <summary>Waits until another command has completed, which something else must run.</summary>
public class WaitFor(Command otherCommand) : Command
{
    protected override IEnumerator execute()
    {
        while (!otherCommand.Completed)
        {
            yield return null;
        }
    }
}
