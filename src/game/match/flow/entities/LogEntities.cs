using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.flow.entities;

/// <summary>Says in log lines which entity is meant.</summary>
public static class LogEntities
{
    /// <param name="id">As the match really stands, whatever is shown of it.</param>
    public static string NameFor(EntityID? id)
    {
        if (id is null)
        {
            return "{Unknown}";
        }

        if ((Finder.TryFind(out MatchQueues? queues) ? queues.GetSelectionTimeline?.Entities?.Find(id) : null) is not { } entity)
        {
            return $"{id}";
        }

        var kind = string.IsNullOrEmpty(entity.EntityName) ? $"{id}" : entity.EntityName;

        return !entity.Introduced ? $"unintroduced:[{kind}]"
            : entity.TryGetOne<NameLookup>() is { } name ? name.Name ?? $"empty name:[{id}]"
            : $"unnamed:[{kind}]";
    }
}
