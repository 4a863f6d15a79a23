/*
 * Turns the statuses that a subclass picks in getStatuses into quest data, keeping their order.
 */
using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>Shows quests of the player's that they can exchange.</summary>
public abstract class DefaultQuestProvider : Component, IQuestProvider
{
    public IReadOnlyDictionary<AchievementID, DataComposition> Get()
    {
        var quests = new OrderedDictionary<AchievementID, DataComposition>();

        foreach (var (id, status) in getStatuses())
        {
            // Add throws on an id that is already there, so getStatuses has to give each id once.
            quests.Add(id, QuestDataFactory.CreateData(status, rerollEnabled: true));
        }

        return quests;
    }

    protected abstract IEnumerable<KeyValuePair<AchievementID, AchievementStatus>> getStatuses();
}
