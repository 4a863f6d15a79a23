namespace vantrel.match.observing.staff;

/// <summary>What the state of a match tells staff of each player's first hand.</summary>
public static class AdminObserverConstants
{
    public const int MulliganMapNoSelection = 0;
    public const int MulliganMapRedrawn = 1;
    public const int MulliganMapKept = 2;
}
