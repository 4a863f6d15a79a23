namespace vantrel.tournaments;

/// <summary>Puts what happens in tournaments into words.</summary>
public static class TournamentWords
{
    private static readonly (string Key, int Minutes)[] units = [("tournaments.days", 24 * 60), ("tournaments.hours", 60), ("tournaments.minutes", 1)];

    /// <summary>A time in its two largest units that aren't zero, such as "1 d 4 h" or "6 min".</summary>
    public static string Span(TimeSpan span)
    {
        var (left, words) = (Math.Max(1, (long)Math.Ceiling(span.TotalMinutes)), "");

        for (var (i, said) = (0, 0); i < units.Length && said < 2; i++)
        {
            var count = left / units[i].Minutes;
            left %= units[i].Minutes;

            if (count > 0)
            {
                said++;
                words += (words == "" ? "" : " ") + L.LT(units[i].Key, count);
            }
        }

        return words;
    }

    /// <summary>Such as "3 wins, 1 loss".</summary>
    public static string Record(int wins, int losses) => L.LT(
        "tournaments.record",
        L.LT(wins == 1 ? "tournaments.win" : "tournaments.wins", wins),
        L.LT(losses == 1 ? "tournaments.loss" : "tournaments.losses", losses));
}
