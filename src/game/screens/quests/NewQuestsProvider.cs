using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>The quests that the player hasn't seen.</summary>
public sealed class NewQuestsProvider : DefaultQuestProvider
{
    protected override IEnumerable<KeyValuePair<AchievementID, AchievementStatus>> getStatuses() => VantrelDailyQuests.Find().AllNew;
}
