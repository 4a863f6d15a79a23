using vantrel.data;
using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>How far the player has come with a goal. It follows the server.</summary>
public sealed class AchievementProgress : ProgressLookup
{
    private readonly AchievementID id;
    private AchievementStatus? known;

    /// <summary>The goal's status is looked for when somebody asks.</summary>
    public AchievementProgress(AchievementID id) => this.id = id;

    public AchievementProgress(AchievementStatus status)
        : this(status.Achievement.AchievementID) => known = status;

    public override ulong Version => base.Version + Versions.Of(achievement);

    /// <summary>None before the server has told it.</summary>
    private AchievementStatus? achievement => known ??=
        Finder.TryFind(out AchievementStatuses? statuses) && statuses.Initialized ? statuses.All.GetValueOrDefault(id) : null;

    protected override float current() => achievement?.Current ?? 0;

    protected override float max() => achievement?.Max ?? 0;
}
