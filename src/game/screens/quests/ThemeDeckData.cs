using vrk.core.attributes;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>When the player gets the next quest that brings a ready-made deck.</summary>
/// <param name="previousGrant">When they got the last one, in milliseconds since 1970.</param>
/// <param name="nextGrantTimespan">How long that takes. The session says it, which begins later.</param>
public sealed class ThemeDeckData(Attribute<long?> previousGrant, Func<TimeSpan> nextGrantTimespan, Attribute<AchievementID> nextThemeDeckAchievement)
    : DataComponent
{
    /// <summary>0 if they never got one.</summary>
    public ZarnTime NextThemeDeckGrantTime => previousGrant.Value is { } time ? new ZarnTime(time) + nextGrantTimespan() : default;

    public AchievementID? NextThemeDeckAchievementID => nextThemeDeckAchievement.Value;
}
