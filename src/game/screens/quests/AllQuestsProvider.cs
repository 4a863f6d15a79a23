using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>All quests that the player has.</summary>
public sealed class AllQuestsProvider : DefaultQuestProvider
{
    protected override IEnumerable<KeyValuePair<AchievementID, AchievementStatus>> getStatuses() => VantrelDailyQuests.Find().All;
}
