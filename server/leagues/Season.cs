namespace vantrel.server.leagues;

/// <summary>A month, counted from January 2026.</summary>
internal readonly record struct Season(int Number, DateTimeOffset Start, DateTimeOffset End)
{
    public static Season Of(DateTimeOffset moment)
    {
        var start = new DateTimeOffset(moment.Year, moment.Month, 1, 0, 0, 0, TimeSpan.Zero);
        return new Season((12 * (moment.Year - 2026)) + moment.Month, start, start.AddMonths(1));
    }
}
