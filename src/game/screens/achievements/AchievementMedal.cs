using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.quests;
using vrk.core.achievements;
using vrk.engine.drawing;

namespace vantrel.achievements;

/// <summary>The medal of an achievement, whose metal follows from what it is worth. It is dark until the player has it.</summary>
public sealed class AchievementMedal : VersionedSubscriber<ProgressLookup>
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

    protected override void dirtyUpdate()
    {
        var worth = Model!.TryGetOne<AchievementPointsData>()?.Points ?? 0;
        medal.Tint = Model.IsDone ? metals.First(metal => worth <= metal.Most).Metal : dark;
        sign.Symbol = Model.TryGetOne<AchievementComponent>()?.GetAttribute(VantrelAttributes.ImageURL).Value ?? "star";
        sign.Tint = Color.Parse(Model.IsDone ? "#2A1E0C" : "#A9AFBF");
    }
}
