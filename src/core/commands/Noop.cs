/*
 * The body ends in its first step without yielding anything.
 */
using System.Collections;

namespace vrk.core.commands;

/// <summary>Does nothing.</summary>
public class Noop : Command
{
    protected override IEnumerator execute()
    {
        yield break;
    }
}
