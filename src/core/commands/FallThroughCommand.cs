/*
 * Ends in its first step; the status given at construction can be read even before that.
 */
using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>Only carries a status on.</summary>
internal sealed class FallThroughCommand(ErrorInfo status) : Command, IFailable
{
    public ErrorInfo Status => status;

    protected override IEnumerator execute()
    {
        yield break;
    }
}
