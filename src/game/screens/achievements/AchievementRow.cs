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
        var isDone = Model!.Max > 0 && Model.Current >= Model.Max;
        points.Value = L.Amount(Model.TryGetOne<AchievementPointsData>()?.Points ?? 0);
        points.Tint = Color.Parse(isDone ? "#FFE2A0" : "#666D80");
        done.SetActive(isDone);
        still.SetActive(!isDone);
        reward.Value = PrizeView.NameOf(Model.TryGetOne<QuestData>()?.Rewards.FirstOrDefault());
    }
}
