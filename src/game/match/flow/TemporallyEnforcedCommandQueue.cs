using vrk.core.match;

namespace vantrel.match.flow;

/// <summary>
/// Lets what is seen of a match change in the order in which the server told it, also where sequences play side by side. Attributes of
/// different things don't wait for each other.
/// </summary>
public sealed class TemporallyEnforcedCommandQueue : Component
{
    private readonly LinkedList<TemporallyEnforcedCommand> mainQueue = [];
    private readonly Dictionary<EntityID, LinkedList<TemporallyEnforcedCommand>> modifyAttributeQueues = [];

    /// <summary>The number that the next command gets.</summary>
    public long Next { get; private set; }

    /// <summary>Whether all has happened that was told.</summary>
    public bool IsEmpty => mainQueue.Count + modifyAttributeQueues.Count == 0;

    public static TemporallyEnforcedCommandQueue Find() => Finder.FindOrThrow<TemporallyEnforcedCommandQueue>();

    /// <summary>Whether all has happened that has to happen before.</summary>
    public bool CanExecute(TemporallyEnforcedCommand command) =>
        command.Place.List is { } queue && queue.First == command.Place && (queue == mainQueue || !(mainQueue.First?.Value.Number < command.Number));

    /// <summary>Nobody waits for the command any longer. Without its change, it has none to make.</summary>
    public void Remove(TemporallyEnforcedCommand command)
    {
        if (command.Place.List is not { } queue)
        {
            return;
        }

        queue.Remove(command.Place);

        if (queue.Count == 0 && command.EntityQueueID is { } entity)
        {
            modifyAttributeQueues.Remove(entity);
        }

        if (!command.Applied)
        {
            command.OnRemoved();
        }
    }

    /// <summary>Removes all commands that were made from a number on.</summary>
    public void RemoveFrom(long number)
    {
        foreach (var queue in modifyAttributeQueues.Values.Append(mainQueue).ToArray())
        {
            while (queue.Last?.Value is { } command && command.Number >= number)
            {
                Remove(command);
            }
        }
    }

    /// <summary>Forgets all. Commands that still wait for their turn end without having changed anything.</summary>
    public void Clear() => RemoveFrom(0);

    /// <summary>Lets all that come later wait for a command.</summary>
    /// <returns>Its number.</returns>
    internal long Enqueue(TemporallyEnforcedCommand command)
    {
        var queue = mainQueue;

        if (command.EntityQueueID is { } entity && !modifyAttributeQueues.TryGetValue(entity, out queue))
        {
            modifyAttributeQueues.Add(entity, queue = []);
        }

        queue.AddLast(command.Place);
        return Next++;
    }
}
