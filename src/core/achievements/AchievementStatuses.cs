using vrk.core.data;
using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.achievements;

/// <summary>
/// How far the player has come with all goals. Its version steps when there are others; what changes with a single one is that status' own
/// version.
/// </summary>
public sealed class AchievementStatuses : DataProvider, IAsyncData
{
    private readonly OrderedDictionary<AchievementID, MutableAchievementStatus> deepMutableStatuses = [];
    private readonly OrderedDictionary<AchievementID, AchievementStatus> mutableStatuses = [];

    /// <summary>An error before the server has told them.</summary>
    public IReadOnlyDictionary<AchievementID, AchievementStatus> All
    {
        get
        {
            requireInitialized();
            return mutableStatuses;
        }
    }

    public static AchievementStatuses Find() => Finder.FindOrThrow<AchievementStatuses>();

    public void Request() => Finder.FindOrThrow<Achievements>().Request();

    /// <summary>Takes the place of whatever was there.</summary>
    public void Initialize(IEnumerable<KeyValuePair<AchievementID, MutableAchievementStatus>> statuses)
    {
        Clear();

        foreach (var (id, status) in statuses)
        {
            deepMutableStatuses[id] = status;
            mutableStatuses[id] = status.AsReadOnly;
        }

        Initialized = true;
        markDirty();
    }

    public void ProgressAchievement(AchievementID id, int current)
    {
        if (find(id) is { } status)
        {
            status.Current = current;
        }
    }

    public void CompleteAchievement(AchievementID id)
    {
        if (find(id) is { } status)
        {
            status.Current = status.Max;
        }
    }

    public void Clear()
    {
        Initialized = false;
        deepMutableStatuses.Clear();
        mutableStatuses.Clear();
    }

    private MutableAchievementStatus? find(AchievementID id)
    {
        requireInitialized();

        if (!deepMutableStatuses.TryGetValue(id, out var status))
        {
            Log.Warning($"There is no achievement {id}, so nothing comes of its progress.", this);
        }

        return status;
    }

    private void requireInitialized()
    {
        if (!Initialized)
        {
            throw new InvalidOperationException($"{GetType().Name}:{Object.Name} not initialized.");
        }
    }
}
