/*
 * Turns the server's schedules and the account's win counter into the row of rewards for a mode
 * and the player's place in it. What ask brings in, take keeps by mode, and forget empties it
 * again. GetStreakDataForGameMode reads the account anew on each call, so a changed count needs no
 * new schedule.
 */
using vantrel.cards.archetypes;
using vantrel.quests.messages;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.quests;

/// <summary>What each win of a day brings. Nothing while the server keeps that closed.</summary>
[LoadedAtSignIn]
public sealed class WinStreakProvider() : ServerData<DailyWinRewardSchedule>(feature: feature)
{
    private const string feature = "winstreakfeature";

    private Dictionary<string, ModeRewardSchedule> scheduleData = [];

    public ModeRewardSchedule? GetRewardScheduleForGameMode(string mode) => scheduleData.GetValueOrDefault(mode);

    /// <summary>None if the mode has no such rewards.</summary>
    public StreakData? GetStreakDataForGameMode(string mode)
    {
        var account = AccountProvider.Find().Account;

        if (GetRewardScheduleForGameMode(mode) is not { } schedule)
        {
            return null;
        }

        var wins = account.GetAttribute(schedule.WinsAttrEnumVal) is Attribute<int?> { Value: { } count } ? count : 0;
        // With a StreakLength of 3, a count of 2 still reads StreakSchedule, and 3 reads
        // DefaultSchedule.
        var isOver = wins >= schedule.StreakLength;
        var row = isOver ? schedule.DefaultSchedule : schedule.StreakSchedule;
        // A time that has passed, or none at all, makes the comparison false, and the place starts
        // from 0.
        var today = account.GetAttribute(VantrelAttributes.FirstWinAvailableTime).Value > session.ServerTimeNow ? wins : 0;

        // The last place stands for each later win.
        return new StreakData(row.Count is 0 ? today : isOver ? Math.Min(today, row.Count - 1) : today % row.Count, row);
    }

    protected override void ask()
    {
        if (Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(feature))
        {
            session.WriteSimpleMessage("GetDailyWinRewardSchedule");
        }
        else
        {
            // An answer without schedules: lookups then give null for whatever mode is asked.
            session.DispatchOfflineMessage(new DailyWinRewardSchedule());
        }
    }

    protected override void take(DailyWinRewardSchedule answer) => scheduleData = answer.Schedules;

    protected override void forget() => scheduleData = [];
}
