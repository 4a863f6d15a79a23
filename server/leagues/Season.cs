using vantrel.server.quests;

namespace vantrel.server.leagues;

/// <summary>A month, counted from January 2026. Like every day of the game it begins in the morning.</summary>
internal readonly record struct Season(int Number, DateTimeOffset Start, DateTimeOffset End)
{
    public static Season Of(DateTimeOffset moment)
    {
        var day = Calendar.BeginningOf(Calendar.DayOf(moment));
        var start = day.AddDays(1 - day.Day);
        return new Season((12 * (day.Year - 2026)) + day.Month, start, start.AddMonths(1));
    }
}
