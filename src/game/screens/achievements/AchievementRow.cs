using vantrel.data;
using vantrel.quests;
using vantrel.quests.views;
using vrk.engine.drawing;

namespace vantrel.achievements;

/// <summary>Tells what an achievement is worth, and how far the player has come, or what it has brought.</summary>
public sealed class AchievementRow : VersionedSubscriber<ProgressLookup>
{
    [Authored]
    private Text points = null!;

    /// <summary>Seen once it is reached, with the <see cref="reward"/>.</summary>
    [Authored]
    private SceneObject done = null!;

    [Authored]
    private Text reward = null!;

    /// <summary>Seen before.</summary>
    [Authored]
    private SceneObject still = null!;

    protected override void dirtyUpdate()
    {
        points.Value = L.Amount(Model!.TryGetOne<AchievementPointsData>()?.Points ?? 0);
        points.Tint = Color.Parse(Model.IsDone ? "#FFE2A0" : "#666D80");
        done.SetActive(Model.IsDone);
        still.SetActive(!Model.IsDone);
        reward.Value = PrizeView.NameOf(Model.TryGetOne<QuestData>()?.Rewards.FirstOrDefault());
    }
}
