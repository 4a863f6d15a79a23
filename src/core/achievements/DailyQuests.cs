/*
 * Joins the quest IDs in the account's attributes with the progress held by AchievementStatuses.
 * All rebuilds its dictionary only when Version, a sum over both sides, differs from the one it
 * was last built for.
 */
using vrk.core.attributes;
using vrk.core.ids;

namespace vrk.core.achievements;

/// <summary>The player's quests, as their account lists them.</summary>
public sealed class DailyQuests(params IEnumerable<Attribute<AchievementID[]>> attributes) : VersionedDataComponent
{
    private readonly List<Attribute<AchievementID[]>> attributes = [.. attributes];
    private readonly OrderedDictionary<AchievementID, AchievementStatus> mutableStatuses = [];
    private AchievementStatuses? _achievements;
    private ulong cachedStatuses;

    /// <summary>In the account's order, without those whose progress the server hasn't told yet.</summary>
    public IReadOnlyDictionary<AchievementID, AchievementStatus> All
    {
        get
        {
            if (cachedStatuses != Version)
            {
                cachedStatuses = Version;
                mutableStatuses.Clear();

                // Without initialized statuses the result is empty, because reading their All
                // would throw. An attribute without a value counts as no quests.
                foreach (var id in achievements.Exists() && achievements.Initialized ? attributes.SelectMany(static one => one.Value ?? []) : [])
                {
                    if (achievements!.All.TryGetValue(id, out var status))
                    {
                        // An ID that is listed twice keeps its first place.
                        mutableStatuses.TryAdd(id, status);
                    }
                }
            }

            return mutableStatuses;
        }
    }

    /// <summary>
    /// Progress in a single quest needn't step this: the cached statuses read through to the
    /// current numbers.
    /// </summary>
    public override ulong Version =>
        attributes.Aggregate(base.Version + Versions.Of(achievements), static (sum, one) => sum + one.Version);

    private AchievementStatuses? achievements => _achievements.Exists() ? _achievements : Finder.TryFind(out _achievements) ? _achievements : null;

    public override DataComponent Clone() => new DailyQuests(attributes);
}
