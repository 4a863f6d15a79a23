using vantrel.match.state;

namespace vantrel.match.sequences.fights;

/// <summary>How fighters fly at each other: the harder they hit, the more one sees of it.</summary>
public sealed class CardFightAnimations
{
    /// <summary>More damage than this is a heavy blow. A match can have its own number.</summary>
    [Authored]
    public int LargeThreshold { get; set; } = 7;

    /// <summary>Less or as much as this is hardly more than a push.</summary>
    [Authored]
    public int MediumThreshold { get; set; } = 2;

    [Authored]
    public FightAnimation Small { get; set; } = new();

    [Authored]
    public FightAnimation Medium { get; set; } = new();

    [Authored]
    public FightAnimation Large { get; set; } = new();

    /// <summary>Whether one feels the ground shake.</summary>
    public bool IsLarge(int damage) =>
        damage > (Finder.TryFind(out CurrentMatch? match) && match.Settings.AlternateLargeDamageThreshold is > 0 and var own ? own : LargeThreshold);

    public FightAnimation Of(int damage) => IsLarge(damage) ? Large : damage > MediumThreshold ? Medium : Small;
}
