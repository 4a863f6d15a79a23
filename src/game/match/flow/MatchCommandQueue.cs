namespace vantrel.match.flow;

/// <summary>Shows what happens in a match, one thing after the other.</summary>
public sealed class MatchCommandQueue : CommandQueue
{
    /// <summary>Drops all, also what is being shown, with the changes that it would still have made.</summary>
    public override void Clear()
    {
        var dropped = queue.ToArray();
        base.Clear();

        foreach (var command in dropped.Append(CurrentCommand))
        {
            (command as IReceivesInterrupt)?.Interrupted();
        }

        if (Finder.TryFind(out TemporallyEnforcedCommandQueue? changes))
        {
            changes.Clear();
        }

        foreach (var command in dropped)
        {
            command.Dispose();
        }

        dropCurrent();
    }
}
