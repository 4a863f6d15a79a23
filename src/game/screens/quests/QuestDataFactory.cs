/*
 * Puts together the components that describe one quest, most of them reading from the same
 * attributes of its achievement.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.data;
using vrk.core.achievements;
using vrk.core.attributes;

namespace vantrel.quests;

/// <summary>Makes of a quest's status what its views show.</summary>
public static class QuestDataFactory
{
    public static DataComposition CreateData(AchievementStatus status, bool rerollEnabled)
    {
        var achievement = status.Achievement;
        ReadOnlyAttributes attributes = achievement!;
        // AchievementProgress gets the status itself, so it needn't look it up by id in
        // AchievementStatuses. The reroll flag only ends up in RerollData; the other components
        // are the same either way.
        return new DataComposition(
            new BasicName(achievement.Name?.DisplayText),
            new DescriptionFromAttribute(attributes.GetAttribute(VantrelAttributes.Description)),
            new ImageData(attributes.GetAttribute(VantrelAttributes.CardImage)),
            new QuestData(achievement.AchievementID, achievement.Name, attributes),
            new AchievementProgress(status),
            new RerollData(rerollEnabled),
            new DeckRewardData(attributes));
    }
}
