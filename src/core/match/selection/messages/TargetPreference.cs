namespace vrk.core.match.selection.messages;

/// <summary>What the server thinks of choosing something.</summary>
public enum TargetPreference
{
    Optimal = 0,
    Suboptimal = 1,
    ForcedAttacker = 2,
    Depleted = 3,
    Super = 4,
    Negative = 5,
    Unselectable = 6,
}
