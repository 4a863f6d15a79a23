namespace vantrel.leagues;

/// <summary>The ladder that a view is about.</summary>
public sealed class LeagueModeData(VantrelLeagues mode) : DataComponent
{
    public VantrelLeagues Mode { get; set; } = mode;

    public override string ToString() => $"LeagueModeData - {Mode}";
}
