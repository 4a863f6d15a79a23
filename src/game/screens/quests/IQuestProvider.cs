using vrk.core.ids;

namespace vantrel.quests;

/// <summary>Says which quests a list shows.</summary>
public interface IQuestProvider
{
    /// <summary>In the order in which they are shown.</summary>
    IReadOnlyDictionary<AchievementID, DataComposition> Get();
}
