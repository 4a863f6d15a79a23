/*
 * Holds the writable progress of one goal and hands out a single read-only view that reads through
 * to it, so whoever keeps the view sees later changes. Setters mark the model dirty only when the
 * value differs.
 */
namespace vrk.core.achievements;

/// <summary>How far the player has come with a goal.</summary>
public sealed class MutableAchievementStatus : VersionedModel
{
    public MutableAchievementStatus(AchievementComponent achievement, int current, int max)
    {
        Achievement = achievement;
        AsReadOnly = new AchievementStatus(this);
        Current = current;
        Max = max;
    }

    public AchievementComponent Achievement { get; }

    /// <summary>Before the last change.</summary>
    public int Previous { get; private set; }

    public int Current
    {
        get;
        set
        {
            if (field != value)
            {
                // Must come before the new value is stored. Built with 3, Previous is 0; once
                // Current is set to 4, Previous is 3.
                Previous = field;
                field = value;
                markDirty();
            }
        }
    }

    public int Max
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                markDirty();
            }
        }
    }

    /// <summary>Always the same one.</summary>
    public AchievementStatus AsReadOnly { get; }

    public static implicit operator AchievementStatus?(MutableAchievementStatus? status) => status?.AsReadOnly;
}
