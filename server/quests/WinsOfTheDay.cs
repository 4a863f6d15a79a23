using vantrel.server.accounts;
using vantrel.server.economy;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.quests;

/// <summary>The first win of a day brings a silver chest. Each later one brings a bronze one, except in runs.</summary>
internal sealed class WinsOfTheDay : Aftermath
{
    public static readonly string[] Schedule = ["Silver", "Bronze", "Bronze", "Bronze"];

    /// <summary>Days have passed for this account alone.</summary>
    public static void GoAhead(Account account, int days)
    {
        var next = DateTimeOffset.FromUnixTimeMilliseconds(account.Read<long>(GoalAttributes.FirstWinAvailableTime)).AddDays(-days);
        account.Write(new GameAttribute(GoalAttributes.FirstWinAvailableTime, next.ToUnixTimeMilliseconds()));
    }

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        var (server, account, feature) = (played.Server, played.Account, played.Game.For.Feature);

        // Whoever wins meanwhile has their first win of the day still before them.
        if (!played.HasWon || !Occasions.CountForQuests(feature) || server.Features.IsClosed("WinStreak"))
        {
            return;
        }

        var tomorrow = tomorrowOf(server, account);
        var isFirst = account.Read<long>(GoalAttributes.FirstWinAvailableTime) != tomorrow;
        var wins = isFirst ? 1 : account.Read<int>(GoalAttributes.WinsToday) + 1;

        // What brings none doesn't take the place of one that does.
        if (!isFirst && !Occasions.BringsChests(feature))
        {
            return;
        }

        told.Add(new VantrelChestReward(server.Content.Get<Economy>().ChestOf(isFirst ? "silver" : "bronze").ID));

        // Where later wins bring none, nobody sees the chests to come.
        if (wins <= Schedule.Length && Occasions.BringsChests(feature))
        {
            told.ModeStreakData = new RankedModeStreakData(wins, Schedule);
        }

        played.Change(new GameAttribute(GoalAttributes.WinsToday, wins), new GameAttribute(GoalAttributes.FirstWinAvailableTime, tomorrow));
    }

    private static long tomorrowOf(LocalServer server, Account account) =>
        server.Calendar.BeginningOf(server.Calendar.DayOf(account) + 1, account).ToUnixTimeMilliseconds();
}

/// <param name="CurrentProgress">How many wins of the day the player has.</param>
/// <param name="StreakConfiguration">The chest for each.</param>
internal sealed record RankedModeStreakData(int CurrentProgress, string[] StreakConfiguration);
