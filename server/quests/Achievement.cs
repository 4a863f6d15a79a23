using System.Text.Json.Serialization;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.quests;

/// <summary>A goal as clients know it.</summary>
internal sealed record Achievement(Guid AchievementID, LocalizableText Name, IReadOnlyList<GameAttribute> Attributes);

internal sealed record AchievementProgress(Achievement Achievement, int Activations, int ActivationsNeeded);

/// <summary>The player has reached a goal, and gets what it brings.</summary>
internal sealed record AchievementCompleted([property: JsonIgnore] Achievement Goal, [property: JsonIgnore] IReadOnlyList<Reward> Rewards) : Offer
{
    /// <summary>Clients read there what it brings.</summary>
    public Achievement Achievement => Goal with
    {
        Attributes = [.. Goal.Attributes.Where(static one => one.Name != GoalAttributes.Rewards), new(GoalAttributes.Rewards, Rewards.ToArray())],
    };
}

/// <summary>What a match has done for a goal.</summary>
/// <param name="Name">"DailyQuestProgressed", "DailyQuestCompleted" or "AchievementComplete".</param>
internal sealed record AchievementDelta(Guid AchievementID, string Name, int CurrentProgress, int Max, IReadOnlyList<Reward> Rewards);
