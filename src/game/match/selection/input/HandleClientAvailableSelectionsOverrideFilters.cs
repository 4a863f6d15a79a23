using vrk.core.match;

namespace vantrel.match.selection.input;

/// <summary>Keeps the player from choosing what can't come to a good end. What it refuses neither shines nor can be aimed at.</summary>
public sealed class HandleClientAvailableSelectionsOverrideFilters : Component
{
    private readonly List<ClientAvailableSelectionsOverrideFilter> filters = [];

    public void AddFilter(ClientAvailableSelectionsOverrideFilter filter) => filters.Add(filter);

    public void RemoveFilter(ClientAvailableSelectionsOverrideFilter filter) => filters.Remove(filter);

    /// <returns>Whether the entity may be chosen.</returns>
    public bool Filter(EntityID entity) => findRefusing(entity) is null;

    /// <summary>The key of a text; null for what may be chosen.</summary>
    public string? GetFailureReasonLocKey(EntityID entity) => findRefusing(entity)?.GetFailureReasonLocKey();

    /// <summary>Points the player at what they have to choose in its place.</summary>
    public void SelectionFailureAction(EntityID entity) => findRefusing(entity)?.GetFailureAction();

    private ClientAvailableSelectionsOverrideFilter? findRefusing(EntityID entity)
    {
        foreach (var filter in filters)
        {
            if (!filter.IsValidEntity(entity))
            {
                return filter;
            }
        }

        return null;
    }
}
