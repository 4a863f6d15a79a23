namespace vantrel.quests.views;

/// <summary>Marks a quest that the player sees for the first time. From then on they know it.</summary>
public sealed class QuestRewardRenderer : Subscriber<QuestData>
{
    [Authored]
    private SceneObject mark = null!;

    /// <summary>Whether this view counts as having seen it.</summary>
    [Authored]
    private bool remembers = true;

    protected override void modelChanged()
    {
        var quests = VantrelDailyQuests.Find();
        var isNew = !quests.HasPlayerEverObservedQuest(Model!.ID);
        mark.SetActive(isNew);

        if (isNew && remembers)
        {
            quests.OnPlayerObservedQuest(Model.ID);
        }
    }
}
