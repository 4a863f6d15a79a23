/*
 * Passes the given enumerator on as the command's own steps, without a wrapping iterator.
 */
using System.Collections;

namespace vrk.core.commands;

/// <summary>Makes a command of any other step-wise operation.</summary>
public class ExecuteEnumerator : Command
{
    private readonly IEnumerator context;

    public ExecuteEnumerator(IEnumerator context)
    {
        ArgumentNullException.ThrowIfNull(context);
        this.context = context;
    }

    public override string ToString() => $"ExecuteEnumerator for: {(Completed ? null : context)}";

    /// <summary>
    /// An enumerator already advanced goes on from where it stands.
    /// </summary>
    protected override IEnumerator execute() => context;
}
