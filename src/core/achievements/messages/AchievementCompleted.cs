/*
 * Announces a completed goal; ZarnAchievementsSource needs only its ID to fill up the stored
 * progress.
 */
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.ids;
using vrk.core.notifications;

namespace vrk.core.achievements.messages;

/// <summary>The player has reached a goal.</summary>
public sealed class AchievementCompleted : NetworkNotificationMessage, IHasRewards
{
    [JsonName("achievement")]
    public SerializableAchievement Achievement { get; set; } = new();

    /// <summary>
    /// Looked up in the goal's attributes on each read; null if they hold no value for it.
    /// </summary>
    public IReadOnlyList<RewardDefinition>? Rewards => Achievement.Attributes.GetAttribute(CoreAttributes.Rewards).Value;

    public override string ToString() => $"[AchievementCompleted: {Achievement.AchievementID}]";
}
