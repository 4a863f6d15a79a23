using System.Globalization;
using vrk.core.attributes;

namespace vantrel.profile.mastery;

/// <summary>Whether the player has a token of mastery, and until when.</summary>
public sealed class MasteryTokenData(Attribute<long?> masteryTokenExpirationAttribute) : VersionedDataComponent
{
    private readonly SessionProvider session = SessionProvider.Find();

    public override ulong Version => base.Version + masteryTokenExpirationAttribute.Version;

    public ZarnTime MasteryTokenExpirationTime => new(masteryTokenExpirationAttribute.Value ?? 0);

    public bool HaveMasteryToken => session.ServerTimeNow < MasteryTokenExpirationTime;

    /// <summary>The month that the player has it for. One that ends as a month begins counts for the month before.</summary>
    public string GetExpirationMonthString()
    {
        var end = MasteryTokenExpirationTime;
        var last = end.AddDays(DateTime.DaysInMonth(end.Year, end.Month) - end.Day).AddHours(-end.Hour).AddTimeSpan(-TimeSpan.FromMinutes(end.Minute));
        var before = last.AddMonths(-1);
        return (last - end < end - before ? last : before).ToString("MMMM", TextLocalization.CurrentCultureInfo);
    }

    public override string ToString() =>
        $"{nameof(MasteryTokenData)} - Local Time Expiration: {MasteryTokenExpirationTime.AsLocalTime.ToString("g", CultureInfo.CurrentCulture)}";
}
