using System.Globalization;
using vrk.core.attributes;

namespace vantrel.quests;

/// <summary>What a goal is worth among the achievements. Quests are worth none.</summary>
public sealed class AchievementPointsData(Attribute<int?> attribute) : DataComponent
{
    public int Points => attribute.Value ?? 0;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{base.ToString()}:{Points}");
}
