using vantrel.server.accounts;

namespace vantrel.server.quests;

/// <summary>When the days of the game begin. An account can be ahead, so that nobody has to wait for tomorrow to try it.</summary>
internal sealed class Calendar(TimeProvider time)
{
    private const string daysAhead = "daysAhead";

    private static readonly TimeSpan morning = TimeSpan.FromHours(8);

    /// <summary>Counts the days of the game; none begins twice.</summary>
    public int DayOf(Account account) => DayOf(NowFor(account));

    public static int DayOf(DateTimeOffset moment) => (int)(moment - morning - DateTimeOffset.UnixEpoch).TotalDays;

    /// <summary>When that day begins.</summary>
    public static DateTimeOffset BeginningOf(int day) => DateTimeOffset.UnixEpoch.AddDays(day) + morning;

    /// <summary>Counts the weeks, which begin on Mondays. 1970 began on a Thursday.</summary>
    public int WeekOf(Account account) => WeekOf(DayOf(account));

    public static int WeekOf(int day) => (day + 3) / 7;

    /// <summary>When that day begins, by everybody's clock.</summary>
    public DateTimeOffset BeginningOf(int day, Account account) => BeginningOf(day) - ahead(account);

    public DateTimeOffset EndOf(int week, Account account) => BeginningOf((7 * (week + 1)) - 3, account);

    /// <summary>The account's time, by which its seasons go.</summary>
    public DateTimeOffset NowFor(Account account) => time.GetUtcNow() + ahead(account);

    /// <summary>When the account was made, for situations: they know no clock.</summary>
    public static DateTimeOffset FirstDayOf(Account account) => DateTimeOffset.FromUnixTimeMilliseconds(account.Read<long>(AccountAttributes.CreatedOn));

    public static void GoAhead(Account account, int days) => account.SetNote(daysAhead, account.Note<int>(daysAhead) + days);

    private static TimeSpan ahead(Account account) => TimeSpan.FromDays(account.Note<int>(daysAhead));
}
