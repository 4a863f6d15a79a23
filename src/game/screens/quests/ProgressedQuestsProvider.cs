/*
 * Empties the queue of ProgressedQuests and sorts what was in it: progress on the weekly card goes
 * on to WeeklyCardProvider, the rest becomes quests to show. Calling Get therefore uses the
 * progress up, and a second call finds only what was enqueued since.
 */
using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>What the player has just come further with. It is shown once.</summary>
public sealed class ProgressedQuestsProvider : Component, IQuestProvider
{
    public IReadOnlyDictionary<AchievementID, DataComposition> Get()
    {
        var quests = new OrderedDictionary<AchievementID, DataComposition>();

        foreach (var delta in Finder.FindOrThrow<ProgressedQuests>().DequeueAll())
        {
            if (delta.DeltaType == AchievementDeltaType.WeeklyCardComplete)
            {
                WeeklyCardProvider.Find().ProgressMade(delta.CurrentProgress, delta.UpdatedExpirationDate);
            }
            else if (delta.AchievementID is { } id && AchievementStatuses.Find().All.TryGetValue(id, out var status))
            {
                var quest = QuestDataFactory.CreateData(status, rerollEnabled: false);
                quest.Add(new QuestDeltaData(delta.DeltaType == AchievementDeltaType.QuestCompleted));
                // A later delta for the same quest replaces the earlier one, where Add would
                // throw.
                quests[id] = quest;
            }
        }

        return quests;
    }
}
