namespace vantrel.quests.views;

/// <summary>Tells whether one of the player's quests has to do with what its object stands for.</summary>
public sealed class HintByAnyQuestTag : VersionedView<VantrelDailyQuests>
{
    [Authored]
    private string uiTag = "HintGauntlet";

    [Authored("onTagFound")]
    private SceneEvent<bool> onTagFound { get; } = new();

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate() => onTagFound.Invoke(
        Model!.All.Values.Any(quest => QuestDataFactory.CreateData(quest, rerollEnabled: false).GetOne<QuestData>().UIHintTags.Contains(uiTag)));
}
