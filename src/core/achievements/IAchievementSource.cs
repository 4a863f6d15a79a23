/*
 * Gives Achievements its goals by ID, with their loading state and version.
 */
using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.achievements;

public interface IAchievementSource : IAsyncData, IVersionedModel
{
    IReadOnlyDictionary<AchievementID, AchievementComponent> All { get; }
}
