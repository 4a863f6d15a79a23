namespace vrk.core.ids;

/// <summary>Names a goal, a daily quest included.</summary>
public sealed class AchievementID : TypedID
{
    public AchievementID(string id)
        : base(id)
    {
    }

    public AchievementID(Guid id)
        : base(id)
    {
    }

    public static AchievementID CreateID(string id) => new(id);
}
