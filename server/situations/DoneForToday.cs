using vantrel.server.accounts;
using vantrel.server.campaigns.nights;
using vantrel.server.quests;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Has done all that a day has: a quest, exchanging another one, wins, and the night that was open. With the next day there is more.</summary>
internal sealed class DoneForToday : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Quests.Begin(account, ("win-three", 1), ("gauntlet", 0));
        var (log, today) = (Quests.LogOf(account), Calendar.DayOf(Calendar.FirstDayOf(account)));
        (log.ExchangeDay, log.DeckDay) = (today, today + 1 - Quests.DaysBetweenDecks);
        Quests.Keep(account, log);
        account.Write(
            new GameAttribute(GoalAttributes.WinsToday, 2),
            new GameAttribute(GoalAttributes.FirstWinAvailableTime, Calendar.BeginningOf(today + 1).ToUnixTimeMilliseconds()),
            new GameAttribute(NightAttributes.Completed, new[] { Night.IDOf("night 1") }));
    }
}
