using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.quests;
using vantrel.quests.views;
using vrk.engine.drawing;

namespace vantrel.achievements;

/// <summary>An achievement: a medal whose metal follows from what it is worth, and how far the player has come, or what it has brought.</summary>
public sealed class AchievementRow : VersionedSubscriber<ProgressLookup>
{
    private static readonly Color dark = Color.Parse("#343C55");
    private static readonly (int Most, Color Metal)[] metals =
    [
        (5, Color.Parse("#D9824A")),
        (20, Color.Parse("#C4CEE2")),
        (int.MaxValue, Color.Parse("#F0B640")),
    ];

    [Authored]
    private Icon medal = null!;

    [Authored]
    private Icon sign = null!;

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
        var (worth, quest) = (Model.TryGetOne<AchievementPointsData>()?.Points ?? 0, Model.TryGetOne<QuestData>());
        medal.Tint = isDone ? metals.First(metal => worth <= metal.Most).Metal : dark;
        sign.Symbol = Model.TryGetOne<vrk.core.achievements.AchievementComponent>()?.GetAttribute(VantrelAttributes.ImageURL).Value ?? "star";
        sign.Tint = Color.Parse(isDone ? "#2A1E0C" : "#A9AFBF");
        points.Value = L.Amount(worth);
        points.Tint = Color.Parse(isDone ? "#FFE2A0" : "#666D80");
        done.SetActive(isDone);
        still.SetActive(!isDone);
        reward.Value = PrizeView.NameOf(quest?.Rewards.FirstOrDefault());
    }
}
