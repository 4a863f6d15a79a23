using vrk.core.achievements.messages;

namespace vantrel.rewards;

/// <summary>Shows something only with the rewards of quests and achievements, or only with others.</summary>
public sealed class EnabledWithQuestReward : VersionedSubscriber<RewardData>
{
    [Authored]
    private bool enabledWith = true;

    [Authored]
    private SceneObject objectToEnable = null!;

    protected override void dirtyUpdate() => objectToEnable.SetActive(enabledWith == Model!.CurrentOffer is AchievementCompleted);
}
