/*
 * Tells the client what the wins of a day bring, with one schedule sent under both "Ranked" and
 * "Expedition".
 */
using vantrel.server.accounts;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks what each win of a day brings.</summary>
internal sealed class GetDailyWinRewardSchedule : Request
{
    protected override void Answer(Session session, Account account)
    {
        // The same array serves as streak and as default, and its length as the streak's, so the
        // three stay in step when the schedule changes.
        var schedule = new ModeRewardSchedule(WinsOfTheDay.Schedule, WinsOfTheDay.Schedule, WinsOfTheDay.Schedule.Length, GoalAttributes.WinsToday);
        session.Send(new DailyWinRewardSchedule(new() { ["Ranked"] = schedule, ["Expedition"] = schedule }));
    }
}

internal sealed record DailyWinRewardSchedule(Dictionary<string, ModeRewardSchedule> Schedules);

/// <param name="WinsAttrEnumVal">The account's attribute that counts them.</param>
internal sealed record ModeRewardSchedule(string[] StreakSchedule, string[] DefaultSchedule, int StreakLength, int WinsAttrEnumVal);
