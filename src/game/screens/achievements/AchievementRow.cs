using vantrel.data;
using vantrel.quests;
using vantrel.quests.views;
using vrk.engine.drawing;

namespace vantrel.achievements;

/// <summary>Tells what an achievement is worth and brings, and how far the player has come.</summary>
public sealed class AchievementRow : VersionedSubscriber<ProgressLookup>
{
    [Authored]
    private Text points = null!;

    /// <summary>What it brings, or has brought.</summary>
    [Authored]
    private Text[] reward = [];

    /// <summary>Seen once it is reached.</summary>
    [Authored]
    private SceneObject done = null!;

    /// <summary>Seen before.</summary>
    [Authored]
    private SceneObject still = null!;

    protected override void dirtyUpdate()
    {
        points.Value = L.Amount(Model!.TryGetOne<AchievementPointsData>()?.Points ?? 0);
        points.Tint = Color.Parse(Model.IsDone ? "#FFE2A0" : "#666D80");
        done.SetActive(Model.IsDone);
        still.SetActive(!Model.IsDone);

        foreach (var text in reward)
        {
            text.Value = PrizeView.NameOf(Model.TryGetOne<QuestData>()?.Rewards.FirstOrDefault());
        }
    }
}
