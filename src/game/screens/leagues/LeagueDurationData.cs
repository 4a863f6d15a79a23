namespace vantrel.leagues;

/// <summary>When a season begins and ends.</summary>
/// <param name="startTime">In milliseconds since 1970.</param>
public sealed class LeagueDurationData(long startTime, long endTime) : DataComponent
{
    public ZarnTime StartDate => new(startTime);

    public ZarnTime EndDate => new(endTime);
}
