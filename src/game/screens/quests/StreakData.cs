using vantrel.match.messages;

namespace vantrel.quests;

/// <summary>The wins of a day.</summary>
/// <param name="progress">How many there are.</param>
/// <param name="configuration">The kind of chest that each of them brings.</param>
public sealed class StreakData(int progress, IReadOnlyList<string> configuration) : DataComponent
{
    public StreakData(RankedModeStreakData data)
        : this(data.CurrentProgress, data.StreakConfiguration)
    {
    }

    public int Progress => progress;

    public IReadOnlyList<string> Configuration => configuration;
}
