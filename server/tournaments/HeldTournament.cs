using vantrel.server.cards;
using vantrel.server.quests;

namespace vantrel.server.tournaments;

/// <summary>A tournament as it is held once.</summary>
/// <param name="Of">What is held.</param>
/// <param name="Number">Which time it is.</param>
/// <param name="Pace">How many times as fast as the clock it goes by.</param>
internal sealed record HeldTournament(Tournament Of, int Number, double Pace)
{
    /// <summary>A match takes no longer, so whoever begins one ends it in time.</summary>
    private static readonly TimeSpan longestMatch = TimeSpan.FromMinutes(15);

    public Guid ID { get; } = IDOf(Of.Name, Number);

    public Guid RoundID { get; } = StableID.Of($"round of tournament {Of.Name} {Number}");

    public DateTimeOffset Start => momentOf(0);

    public DateTimeOffset End => momentOf(1);

    /// <summary>Nobody enters or begins a match afterwards.</summary>
    public DateTimeOffset LastStart => End - TimeSpan.FromTicks(Math.Min(longestMatch.Ticks, (End - Start).Ticks / 20));

    /// <summary>Until then those who have played can take what they have won.</summary>
    public DateTimeOffset Disappears => momentOf(1 + (1.0 / 7));

    public static Guid IDOf(string name, int number) => StableID.Of($"tournament {name} {number}");

    /// <summary>The one that is held at a moment.</summary>
    public static HeldTournament At(Tournament tournament, DateTimeOffset now, double pace)
    {
        var day = Calendar.DayOf(DateTimeOffset.UnixEpoch + ((now - DateTimeOffset.UnixEpoch) * pace));
        return new HeldTournament(tournament, tournament.Days == 7 ? Calendar.WeekOf(day) : day / tournament.Days, pace);
    }

    public HeldTournament Before() => new(Of, Number - 1, Pace);

    private DateTimeOffset momentOf(double part)
    {
        // The first week began on a Monday before the first day.
        var day = (Number * Of.Days) - (Of.Days == 7 ? 3 : 0);
        var moment = Calendar.BeginningOf(day) + (TimeSpan.FromDays(Of.Days) * part);
        return DateTimeOffset.UnixEpoch + ((moment - DateTimeOffset.UnixEpoch) / Pace);
    }
}
