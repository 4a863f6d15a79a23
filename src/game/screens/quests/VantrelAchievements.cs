/*
 * Turns a serialized achievement into a component through which views can look up its rewards,
 * quest data, progress and picture. The static Create reads only the ID, name and attributes.
 * Calls through the interface end there too, so both routes give the same parts.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.data;
using vrk.core.achievements;

namespace vantrel.quests;

/// <summary>Makes goals as the game's views show them.</summary>
public sealed class VantrelAchievements : IAchievementFactory
{
    /// <summary>What it makes follows the goal's attributes.</summary>
    public static AchievementComponent Create(SerializableAchievement achievement)
    {
        var (id, name, attributes) = (achievement.AchievementID, achievement.Name, achievement.Attributes);
        var made = new AchievementComponent(id, name, attributes);
        // The composition isn't kept here: its other parts are reached through the returned
        // component, as when DisplayThemeDeckQuestTimer asks an achievement for its QuestData.
        _ = new DataComposition(
            made,
            new RewardData(attributes),
            new AchievementPointsData(attributes.GetAttribute(VantrelAttributes.AchievementPoints)),
            new QuestData(id, name, attributes),
            new BasicName(name?.DisplayText),
            new DescriptionFromAttribute(attributes.GetAttribute(VantrelAttributes.Description)),
            new AchievementProgress(id),
            new ImageData(attributes.GetAttribute(VantrelAttributes.CardImage)));
        return made;
    }

    AchievementComponent IAchievementFactory.Create(SerializableAchievement achievement) => Create(achievement);
}
