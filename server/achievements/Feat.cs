using vantrel.server.cards;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.achievements;

/// <summary>Something that players reach once. Several steps can bear one name.</summary>
/// <param name="Name">As the content file calls it.</param>
/// <param name="Step">From 1.</param>
/// <param name="Needed">How much has to be done in all.</param>
/// <param name="Points">What it is worth among the achievements.</param>
internal sealed record Feat(string Name, int Step, int Needed, int Points, Reward Prize)
{
    public Guid ID { get; } = idOf(Name, Step);

    public required string Icon { get; init; }

    /// <summary>How much a match has done for it; null for what features report.</summary>
    public Func<Deeds, int>? Counts { get; init; }

    /// <summary>What features report; null for what is counted in matches.</summary>
    public string? Reaches { get; init; }

    public bool IsHidden { get; init; }

    /// <summary>As clients know it.</summary>
    public Achievement AsAchievement => field ??= new Achievement(
        ID, new LocalizableText($"achievement.{Name}", new TextVariables(VarMap: new() { ["[step]"] = Step == 4 ? "IV" : new string('I', Step) })),
        [
            new(GoalAttributes.Rewards, new[] { Prize }),
            new(GoalAttributes.Points, Points),
            new(GoalAttributes.Description, LocalizableText.With($"achievement.{Name}.words", "[number]", Needed)),
            new(GoalAttributes.ImageURL, Icon),
            .. GameAttribute.IfAny(GoalAttributes.Hidden, IsHidden),
            .. GameAttribute.IfAny(GoalAttributes.Parent, Step > 1 ? idOf(Name, Step - 1) : null),
        ]);

    private static Guid idOf(string name, int step) => StableID.Of($"achievement {name} {step}");
}
